#include "game/course/Pickup.h"

#include "engine/core/Random.h"
#include "game/animals/Animal.h"
#include "game/core/SettingsManager.h"
#include "game/core/economy/CoinEffectsManager.h"
#include "game/core/economy/EconomyManager.h"
#include "game/course/EffectsEvent.h"
#include "game/events/SpecialEventManager.h"
#include "game/live_events/MiniDailyEventManager.h"
#include "game/progression/ZooAirshipUpgradeManager.h"
#include "game/progression/npsManager.h"
#include "game/run/Player.h"
#include "game/run/StatsManager.h"
#include "game/run/UpgradeManager.h"

namespace game {

FIELDS(Pickup, shadow, collectEffect)

static constexpr float kLeftBehind = 150;  // metres; nobody sees it any more

void Pickup::OnEnable() {
  pickedUp = false;
  if (shadow)
    shadow->SetActive(SettingsManager::InstanceExists() && !SettingsManager::Instance()->shadows);
}

void Pickup::OnUpdate() {
  if (transform()->position().z < Player::Instance()->transform()->position().z - kLeftBehind)
    object()->SetActive(false);
}

void Pickup::Collect() {
  auto* airship = ZooAirshipUpgradeManager::Instance()->FindActiveUpgradeController();
  if (!airship && !npsManager::IsActive()) return;  // it stays for later
  const int newestWorld = airship ? airship->LastUnlockedAreaIdx() : 0;
  const int worth = EconomyManager::Instance()->GetCrateValue(newestWorld);
  const int coins = MiniDailyEventManager::Instance()->IsAddPercentage(worth * CratePayout());
  PayCoins(coins);
  pickedUp = true;
  PlayCollectEffect();
  ++StatsManager::Instance()->cratesSmashed;
  object()->SetActive(false);
  SpecialEventManager::Instance()->OnPickupCollected(this);
}

int Pickup::CratePayout() {
  const auto steed = Player::Instance()->steed;
  const auto upgrades = UpgradeManager::Instance();
  const float times =
      (steed ? steed->VipStat(UpgradeKeys::crateValueMultiplier) : 1) *
      upgrades->GetCompanionUpgrade(UpgradeKeys::babyCrateValueMultiplier).Value() *
      upgrades->GetGlobalUpgrade(UpgradeKeys::babyGlobalCrateValueMultiplier).Value();
  return static_cast<int>(times);
}

int Pickup::RandomCrateValue(int area, int times) {
  const auto economy = EconomyManager::Instance();
  const auto at = static_cast<size_t>(area);
  return Random::Range(economy->crateMinValues.at(at) * times,
                       economy->crateMaxValues.at(at) * times + 1);
}

void Pickup::PayCoins(int coins) const {
  CoinEffectsManager::Instance()->SpawnCurrency(static_cast<float>(coins), transform()->position(),
                                                "crate", false);
}

void Pickup::PlayCollectEffect(float height) const {
  EffectsEvent::PlayAt(collectEffect, transform()->position() + Vec3(0, height, 0));
}

}  // namespace game
