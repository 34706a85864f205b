#include "game/airships/AirshipCoinSpawner.h"

#include <algorithm>

#include "engine/animation/Animator.h"
#include "engine/core/Clock.h"
#include "engine/core/Random.h"
#include "engine/scene/ObjectPool.h"
#include "engine/scene/Transform.h"
#include "game/ads_analytics/CustomAnalyticUtils.h"
#include "game/ads_analytics/Report.h"
#include "game/ads_analytics/SpecialAnalyticManager.h"
#include "game/airships/VisitorPathManager.h"
#include "game/airships/ZooAirshipBase.h"
#include "game/airships/ZooAirshipManager.h"
#include "game/core/Auto.h"
#include "game/core/economy/EconomyManager.h"
#include "game/core/save/Cloud.h"
#include "game/core/sound/AudioGlobal.h"
#include "game/progression/ZooAirshipUpgradeManager.h"
#include "game/run/CameraController.h"
#include "game/run/GM.h"
#include "game/run/StatsManager.h"
#include "game/zoo/ZooManager.h"

namespace game {

FIELDS(AirshipCoinSpawner, coinSpawningEnabled, coinTimerMin, coinTimerMax, coinPrefab, maxCoins,
       coinClickDistance, coinTarget, coinTweenDuration, coinTweenEasing)

void AirshipCoinSpawner::OnStart() { coinTimer = Random::Range(coinTimerMin, coinTimerMax); }
void AirshipCoinSpawner::OnUpdate() {
  const auto airships = ZooAirshipManager::Instance();
  if (!coinSpawningEnabled || GM::Instance()->gameState != GameState::Zoo ||
      ZooManager::Instance()->TimeLeftOnCruise() < 1 ||
      static_cast<int>(spawnedCoins.size()) >= maxCoins || !airships->GetAirship())
    return;
  const auto aboard = static_cast<float>(airships->currentPunterCount().Value());
  coinTimer -= Clock::dt() * (0.5f * aboard + 15) / 30;
  if (coinTimer < 0) SpawnCoin();
}

void AirshipCoinSpawner::SpawnCoin() {
  ZooAirshipBase* airship = ZooAirshipManager::Instance()->GetAirship();
  if (!airship) return;
  coinTimer = Random::Range(coinTimerMin, coinTimerMax);
  std::vector<SceneObject*> looking;
  for (SceneObject* visitor :
       ObjectPool::Spawned(VisitorPathManager::Instance()->punterPrefab->object()))
    if (visitor->Get<Punter>()->currentState == punterState::looking) looking.push_back(visitor);
  if (looking.empty()) return;
  SceneObject* visitor = Random::Pick(looking);
  const float angle = Random::Range(0.0f, 6.2832f);
  SceneObject* coin = ObjectPool::Spawn(coinPrefab.get(), Vec3(0), {1, 0, 0, 0}, airship->object());
  coin->transform()->SetPosition(visitor->transform()->position() +
                                 0.5f * Vec3(std::cos(angle), 0, std::sin(angle)));
  spawnedCoins.push_back(coin);
  AudioGlobal::FXCoinDropped(visitor);
}

void AirshipCoinSpawner::PackupCoins() {
  if (coinPrefab) ObjectPool::RecycleAll(coinPrefab.get());
  spawnedCoins.clear();
}

bool AirshipCoinSpawner::CheckForCoinClicks(Vec3 position) {
  const auto near = [&](const Ref<SceneObject>& coin) {
    return coin && glm::distance(coin->transform()->position(), position) < coinClickDistance;
  };
  std::vector<Ref<SceneObject>> taken;
  std::copy_if(spawnedCoins.rbegin(), spawnedCoins.rend(), std::back_inserter(taken), near);
  std::erase_if(spawnedCoins, near);
  for (const auto& coin : taken) {
    ++StatsManager::Instance()->coinsCollected;
    StartRoutine(MoveCoinToCurrency(coin));
  }
  return !taken.empty();
}

// Up to the purse, which has it once it is there.
Routine AirshipCoinSpawner::MoveCoinToCurrency(Ref<SceneObject> coin) {
  if (!coin) co_return;
  int levels = 0;
  for (const auto& progress : ZooAirshipUpgradeManager::Instance()->UpgradeControllers())
    if (progress) levels += progress->GetAirshipUpgradeLevel();
  const Ref<Transform> flying = coin->transform();
  flying->SetParent(CameraController::Instance()->transform());
  if (const auto animator = coin->Get<Animator>()) animator->SetTrigger("collect");
  AudioGlobal::FXCurrency(1, false);
  const Vec3 start = flying->localPosition();
  const Vec3 target{coinTarget.x, std::max(coinTarget.y, start.y + 2), coinTarget.z};
  co_await Auto::MoveTo(flying, target, coinTweenDuration * glm::distance(start, target) / 60,
                        coinTweenEasing);
  if (coin) ObjectPool::Recycle(coin.get());

  const auto purse = EconomyManager::Instance();
  const int times = purse->cashCowPurchasedMultiplier();
  const int value = times * std::max(1, levels);
  purse->EarnMoney(value, "found", "zooCoin", false, false);
  Report("coinsFound", value);
  Report("deckCoinPicked", CustomAnalyticUtils::getPunterDropOutCoinsValue(times));
  CustomAnalyticUtils::addIncomeBetweenOpenBusiness(1);
  SpecialAnalyticManager::Instance()->OnReward(times,
                                               SpecialAnalyticManager::RewardType::PunterPick);
  Cloud::Provider().Storage.SaveToDisk();
  if (!purse->zooCoinIcon) co_return;
  const Ref<Transform> icon = purse->zooCoinIcon->transform();
  icon->SetLocalScale(1);
  co_await Auto::ScaleFrom(icon, Vec3(1.3f), 0.35f, Ease::SineIn);
}

}  // namespace game
