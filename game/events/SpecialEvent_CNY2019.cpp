#include "game/events/SpecialEvent_CNY2019.h"

#include "game/airships/ZooAirshipManager.h"

namespace game {

FIELDS(SpecialEvent_CNY2019, lanterns)

void SpecialEvent_CNY2019::ModifyPools(PoolOperation operation) {
  SpecialEvent_Countdown::ModifyPools(operation);
  if (operation == PoolOperation::Create)
    MakePool(lanterns.follower.get(), EventFollowers::kPooled);
}
void SpecialEvent_CNY2019::OnSpawnAnimal(Animal* animal) {
  if (ZooAirshipManager::Instance()->lastAirshipLoaded == ZooAirshipType::REGULAR)
    lanterns.MaybeJoin(animal);
}

}  // namespace game
