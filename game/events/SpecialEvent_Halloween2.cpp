#include "game/events/SpecialEvent_Halloween2.h"

namespace game {

FIELDS(SpecialEvent_Halloween2, ghosts)

void SpecialEvent_Halloween2::ModifyPools(PoolOperation operation) {
  SpecialEvent_Halloween::ModifyPools(operation);
  if (operation == PoolOperation::Create) MakePool(ghosts.follower.get(), 20);
}
void SpecialEvent_Halloween2::OnSpawnAnimal(Animal* animal) {
  if (!AllRewardsOwned()) ghosts.MaybeJoin(animal);
}

}  // namespace game
