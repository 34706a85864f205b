#include "game/airships/CruiseIncome.h"

#include <algorithm>

#include "game/ads_analytics/CustomAnalyticUtils.h"
#include "game/ads_analytics/Report.h"
#include "game/ads_analytics/SpecialAnalyticManager.h"
#include "game/airships/ZooAirshipManager.h"
#include "game/core/economy/EconomyManager.h"
#include "game/core/economy/EnergyManager.h"
#include "game/core/save/Cloud.h"
#include "game/progression/BoostedRunManager.h"
#include "game/progression/npsManager.h"
#include "game/zoo/ZooManager.h"

namespace game {

void CruiseIncome::Earn() const {
  {
    const CloudSaveWrapper::Together together(Cloud::Provider().Storage);
    const auto boosts = BoostedRunManager::Instance();
    boosts->EarnTickets(boosts->ticketsFromZooTours * times);
    EconomyManager::Instance()->EarnMoney(
        coins, "openForBusiness",
        std::to_string(std::min(ZooManager::Instance()->cruiseCount.Value(), 1000)), false, true);
    const auto energy = EnergyManager::Instance();
    if (ZooAirshipManager::Instance()->IsAirshipUnlocked(ZooAirshipType::SPACE) &&
        !npsManager::IsActive())
      energy->EarnEnergy(energy->energyForOpenZoo * times, true);
  }
  Report("coinsFound", coins);
  CustomAnalyticUtils::addIncomeBetweenOpenBusiness(coins);
  SpecialAnalyticManager::Instance()->OnReward(coins,
                                               SpecialAnalyticManager::RewardType::OpenBusiness);
}

}  // namespace game
