#include "game/events/SpecialEvent_CNY2019.h"

#include "game/airships/ZooAirshipManager.h"

namespace game {

FIELDS(SpecialEvent_CNY2019)

void SpecialEvent_CNY2019::OnSpawnAnimal(Animal* animal) {
  if (ZooAirshipManager::Instance()->lastAirshipLoaded == ZooAirshipType::REGULAR)
    followers.MaybeJoin(animal);
}

}  // namespace game
