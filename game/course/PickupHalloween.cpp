#include "game/course/PickupHalloween.h"

#include "engine/core/Random.h"
#include "engine/scene/ObjectPool.h"
#include "game/core/economy/EconomyManager.h"
#include "game/course/EffectsEvent.h"
#include "game/course/LevelSpawner.h"
#include "game/progression/npsManager.h"
#include "game/run/Player.h"
#include "game/run/WorldMeta.h"

namespace game {

FIELDS(PickupHalloween, crateReplacedPrefab, trickEffectPrefab, treatEffectPrefab)

void PickupHalloween::Collect() {
  const bool treat = Random::Range(0, 100) <= 50;
  pickedUp = true;
  if (treat) {
    const WorldMeta* world = LevelSpawner::Instance()->LoadedWorldMeta();
    PayCoins(npsManager::IsActive()
                 ? EconomyManager::Instance()->GetCrateValue(0) * 3
                 : RandomCrateValue(world ? static_cast<int>(world->area) : 0, CratePayout() * 3));
  }
  PlayCollectEffect(0);
  // It goes along with the rider.
  const auto player = Player::Instance();
  if (const auto& effect = treat ? treatEffectPrefab : trickEffectPrefab)
    EffectsEvent::SpawnEffect(effect.get(), player->transform(), Vec3(0, 1, 0), nullptr,
                              player.get());
  ObjectPool::Recycle(object());
}

}  // namespace game
