#include "game/offers/OfferFreeRewardInfo.h"

#include <algorithm>
#include <cmath>
#include <nlohmann/json.hpp>

#include "game/ads_analytics/CustomAnalyticUtils.h"
#include "game/ads_analytics/Report.h"
#include "game/airships/ZooAirshipManager.h"
#include "game/core/KaltoNumbersUtils.h"
#include "game/core/economy/EconomyManager.h"
#include "game/core/economy/EnergyManager.h"
#include "game/core/online/OnlineDataBase.h"
#include "game/core/online/OnlineParameter.h"
#include "game/core/save/Cloud.h"
#include "game/core/save/KaltoPrefs.h"
#include "game/offers/SpecialOfferManager.h"
#include "game/progression/BoostedRunManager.h"
#include "game/progression/npsManager.h"
#include "game/zoo/ZooManager.h"

namespace game {

// The first two hold the offers' start.
static constexpr const char *kTaken = "OfferFreeRewardInfo_rewardData",
                            *kOpened = "OfferFreeRewardInfo_openRewardBox",
                            *kCoins = "OfferFreeRewardInfo_RewardCoin",
                            *kEnergy = "OfferFreeRewardInfo_RewardEnergy";
static constexpr int kBoosts = 3;

void OfferFreeRewardInfo::Part::Read(const Json& block) {
  if (!block.is_object()) return;
  const auto text = [&](const char* key) { return TextOf(block, key); };
  percent = KaltoNumbersUtils::ToInt(text("percent"));
  base = KaltoNumbersUtils::ToInt(text("base_value"));
  enable = (text("open") == "on" || text("open") == "ON") && percent > 0;
}

void OfferFreeRewardInfo::Init() {
  const Json block = OnlineDataBase::Parse(OnlineParameter::GetOfferFreeRewardData());
  if (!block.is_object()) return;
  coin.Read(block.value("coin", Json()));
  energy.Read(block.value("energy", Json()));
}

bool OfferFreeRewardInfo::IsEnergyEnable() const {
  return energy.enable && ZooAirshipManager::Instance()->IsAirshipUnlocked(ZooAirshipType::SPACE);
}
bool OfferFreeRewardInfo::IsBoostEnable() const {
  return BoostedRunManager::Instance()->IsUnlocked();
}

static const std::string& PresentOffers() {
  return SpecialOfferManager::Instance()->offerPacks->startTime;
}
bool OfferFreeRewardInfo::HasOpenRewardBox() const {
  return KaltoPrefs::GetString(kOpened) == PresentOffers();
}
bool OfferFreeRewardInfo::HasRewardGoods() const {
  return KaltoPrefs::GetString(kTaken) == PresentOffers();
}

void OfferFreeRewardInfo::UpdateOpenRewardBox() {
  const auto zoo = ZooManager::Instance();
  const auto share = [](const Part& part, int whole) {
    return static_cast<int>(
        std::ceil(static_cast<float>(part.percent) / 100 * static_cast<float>(whole)));
  };
  if (IsEnergyEnable()) KaltoPrefs::SetInt(kEnergy, share(energy, zoo->GetTotalEnergyEarnt()));
  if (IsCoinEnable())
    KaltoPrefs::SetInt(kCoins, share(coin, zoo->GetFamilyCount(zoo->GetPassengerCount()) *
                                               zoo->GetTotalTicketCost(false)));
  KaltoPrefs::SetString(kOpened, PresentOffers());
  KaltoPrefs::Save();
}

int OfferFreeRewardInfo::GetCoinValue() const {
  return IsCoinEnable() ? std::max(coin.base, KaltoPrefs::GetInt(kCoins)) : 0;
}
// With the node progression boosts take the place of energy.
int OfferFreeRewardInfo::GetEnergyValue() const {
  return IsEnergyEnable() && !npsManager::IsActive()
             ? std::max(energy.base, KaltoPrefs::GetInt(kEnergy))
             : 0;
}
int OfferFreeRewardInfo::GetBoostValue() const {
  return IsBoostEnable() && npsManager::IsActive() ? kBoosts : 0;
}

void OfferFreeRewardInfo::TakeGoods() {
  if (HasRewardGoods() || !HasOpenRewardBox()) return;
  const int coins = GetCoinValue(), energy = GetEnergyValue();
  const CloudSaveWrapper::Together together(Cloud::Provider().Storage);
  KaltoPrefs::SetString(kTaken, PresentOffers());
  BoostedRunManager::Instance()->EarnTickets(GetBoostValue());
  if (energy > 0) {
    EnergyManager::Instance()->EarnEnergy(energy, false);
    Report("freeEnergy", energy);
  }
  if (coins > 0) {
    EconomyManager::Instance()->EarnMoney(coins, "Offer", "Free_Reward_Goods", true, true);
    Report("freeBoxCoins", coins, CustomAnalyticUtils::getOpenBusinessIncomAnalyticValue(coins));
  }
  Cloud::Provider().Storage.Save();
}

}  // namespace game
