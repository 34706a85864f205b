#pragma once
#include <vector>

#include "game/core/Ease.h"
#include "game/core/Singleton.h"

namespace game {

// Visitors drop coins on the deck while they stand and look; a tap collects them.
class AirshipCoinSpawner : public Singleton<AirshipCoinSpawner> {
  COMPONENT(AirshipCoinSpawner, Singleton<AirshipCoinSpawner>)
 public:
  void SpawnCoin();
  void PackupCoins();
  bool CheckForCoinClicks(Vec3 position);  // whether one was collected
  Routine MoveCoinToCurrency(Ref<SceneObject> coin);

  std::vector<Ref<SceneObject>> spawnedCoins;  // on deck, the oldest first
  int maxCoins = 10;

 protected:
  void OnStart() override;
  void OnUpdate() override;

 private:
  bool coinSpawningEnabled = true;
  float coinTimerMin = 0, coinTimerMax = 0;  // seconds with thirty visitors aboard
  Ref<SceneObject> coinPrefab;
  float coinClickDistance = 0;  // metres
  Vec3 coinTarget{0};           // in the camera's space
  float coinTweenDuration = 0;  // seconds for 60 metres
  EaseType coinTweenEasing = EaseType::Linear;
  float coinTimer = 0;
};

}  // namespace game
