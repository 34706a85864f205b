// What the forum's rewards bring. Their names are those of the forum's own tool, where each carries
// one of the words below; the first that fits counts.
#include <algorithm>
#include <cmath>
#include <limits>

#include "engine/core/Log.h"
#include "game/ads_analytics/AdManager.h"
#include "game/ads_analytics/GameCoinRewardAnalyticConstants.h"
#include "game/ads_analytics/SpecialAnalyticManager.h"
#include "game/airships/DecorationManager.h"
#include "game/airships/ZooAirshipBase.h"
#include "game/airships/ZooAirshipManager.h"
#include "game/animals/Animal.h"
#include "game/core/economy/EconomyManager.h"
#include "game/core/economy/EnergyManager.h"
#include "game/core/economy/RewardData.h"
#include "game/core/save/Cloud.h"
#include "game/customisation/BadgeManager.h"
#include "game/customisation/HatManager.h"
#include "game/customisation/LassoManager.h"
#include "game/daily_rewards/LuckyDrawManager.h"
#include "game/events/SpecialEventManager.h"
#include "game/live_events/SpecialBossManager.h"
#include "game/offers/TraderManager.h"
#include "game/platform/KTPlaySDKManager.h"
#include "game/progression/BoostedRunManager.h"
#include "game/progression/UnlockAreaManager.h"
#include "game/run/kinds/AnimalManager.h"
#include "game/run/kinds/AnimalMeta.h"
#include "game/run/kinds/AnimalVariantMeta.h"
#include "game/store/PaymentManager.h"
#include "game/store/VipManager.h"
#include "game/zoo/ZooAnimal.h"
#include "game/zoo/ZooEnclosureSection.h"
#include "game/zoo/ZooManager.h"

namespace game {
namespace {

constexpr const char* kSource = PaymentManager::KTPLAY;

struct Given {
  const std::string& id;
  int count;    // 0 when the value is no whole number
  int roughly;  // the value without its fraction
  std::string Without(const std::string& word, const std::string& other = "") const {
    std::string rest = id;
    for (size_t at; (at = rest.find(word)) != std::string::npos;)
      rest.replace(at, word.size(), other);
    return rest;
  }
};

void Coins(const Given& g) {
  const bool ofBusiness = g.id == "coin_baseIn_openBuiness";
  const int coins =
      ofBusiness ? RewardCalculations::rewardCoinBaseInOpenBuiness() * g.count : g.count;
  EconomyManager::Instance()->EarnMoney(coins, kSource,
                                        GameCoinRewardAnalyticConstants::KTPLAY_REWARD, true, true);
  if (!ofBusiness)
    SpecialAnalyticManager::Instance()->OnReward(g.roughly,
                                                 SpecialAnalyticManager::RewardType::KTPlayReward);
}

// The baby of an animal, also beside its parent if that can be seen.
void Baby(const Given& g) {
  AnimalVariantMeta* variant = AnimalManager::Instance()->GetAnimalVariant(g.Without("baby_"));
  if (!variant) return;
  variant->hasBeenBred() = true;
  variant->ApplyPassiveBabyUpgrades();
  Cloud::Provider().Storage.Save();
  ZooAirshipBase* airship = ZooAirshipManager::Instance()->GetAirship();
  ZooEnclosureSection* home =
      airship ? airship->GetEnclosureForAnimalMeta(variant->baseAnimalMeta().get()) : nullptr;
  const ZooAnimal* parent = home ? home->GetAnimalFromList(variant->id) : nullptr;
  if (parent) home->SpawnBabyAnimal(variant, parent->Get<Animal>());
}

struct Row {
  const char* word;
  void (*grant)(const Given& g);
};
constexpr Row kRewards[] = {
    {"iap",
     [](const Given& g) {
       PaymentManager::Instance()->PurchaseSuccess(g.id, PayType(0), OfferPackType::None, kSource,
                                                   "");
     }},
    {"coin", Coins},
    {"special_event_token",
     [](const Given& g) { SpecialEventManager::Instance()->EarnEventTokens(g.count); }},
    {"hat", [](const Given& g) { HatManager::Instance()->UnlockHat(g.id); }},
    {"baby_", Baby},
    {"kt_animal_",
     [](const Given& g) {
       TraderManager::Instance()->OnPurchaseComplete(
           g.Without("kt_animal_", TraderManager::kProduct));
     }},
    {"energy", [](const Given& g) { EnergyManager::Instance()->EarnEnergy(g.count, false); }},
    {"kt_disable_initerstitial",
     [](const Given&) { AdManager::Instance()->SetIniterstitialPayment(); }},
    {"vip_exp", [](const Given& g) { VipManager::Instance()->vipUserData.AddKTVipExp(g.count); }},
    {"kt_random_animal",
     [](const Given& g) { ZooManager::Instance()->RewardRandomAnimal(g.count, true); }},
    {"unlock_point",
     [](const Given& g) {
       UnlockAreaManager::Instance()->AddUnlockPoint(g.count);
       UnlockAreaManager::Instance()->OpenMapUI();
     }},
    {"boss_present",
     [](const Given& g) {
       SpecialBossManager::Instance()->AddPresent(g.count, false);
       SpecialBossManager::Instance()->OpenExchangeUI();
     }},
    {"lucky_ticket",
     [](const Given& g) { LuckyDrawManager::Instance()->SetDrawTicketNumber(g.count); }},
    {"ticket", [](const Given& g) { BoostedRunManager::Instance()->EarnTickets(g.count); }},
    {"kt_decoration_",
     [](const Given& g) {
       DecorationManager::Instance()->UnlockDecoration(g.Without("kt_decoration_"));
     }},
    {"kt_lasso_",
     [](const Given& g) {
       LassoManager::Instance()->UnlockKTExchangeLasso(g.Without("kt_lasso_"));
     }},
    {"badge", [](const Given& g) { BadgeManager::Instance()->EarnBadge(g.roughly, kSource); }},
};

}  // namespace

void KTPlaySDKManager::AddReward(const KTPlay::Reward& item) {
  Log::Info("KTPlay OnDispatchRewoards  callback, DispatchRewoards  = {}, TypeId = {}, Value = {}",
            item.name, item.typeId, item.value);
  constexpr double kMost = std::numeric_limits<int>::max();
  const double whole = std::trunc(std::clamp(item.value, -kMost, kMost));
  const Given given{item.typeId, whole == item.value ? static_cast<int>(whole) : 0,
                    static_cast<int>(whole)};
  for (const Row& row : kRewards) {
    if (item.typeId.find(row.word) == std::string::npos) continue;
    row.grant(given);
    return Cloud::Provider().Storage.Save();  // the forum gives it only once
  }
}

}  // namespace game
