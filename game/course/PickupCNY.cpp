#include "game/course/PickupCNY.h"

#include "engine/scene/ObjectPool.h"
#include "game/core/economy/EconomyManager.h"
#include "game/events/SpecialEventManager.h"
#include "game/events/SpecialEvent_CNY.h"
#include "game/progression/ZooAirshipUpgradeManager.h"
#include "game/progression/npsManager.h"

namespace game {

FIELDS(PickupCNY, bIsSpawnCoin)

void PickupCNY::OnCreate() {
  specialEventManager = SpecialEventManager::Instance()->GetTypedActiveEvent<SpecialEvent_CNY>();
}

void PickupCNY::Collect() {
  auto* airship = ZooAirshipUpgradeManager::Instance()->FindActiveUpgradeController();
  if (!airship && !npsManager::IsActive()) return;
  pickedUp = true;
  if (bIsSpawnCoin)
    PayCoins(airship ? RandomCrateValue(airship->LastUnlockedAreaIdx(), CratePayout())
                     : EconomyManager::Instance()->GetCrateValue(0));
  else if (specialEventManager)
    specialEventManager->SpawnCracker();
  PlayCollectEffect();
  ObjectPool::Recycle(object());
}

}  // namespace game
