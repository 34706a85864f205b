#include "game/events/SpecialEvent_Halloween2.h"

namespace game {

FIELDS(SpecialEvent_Halloween2, ghosts, pushDatas)

void SpecialEvent_Halloween2::Initialise() {
  SpecialEvent_Halloween::Initialise();
  for (const PushData& reminder : pushDatas) reminder.RegisterSpecialEventPush();
}
void SpecialEvent_Halloween2::ModifyPools(PoolOperation operation) {
  SpecialEvent_Halloween::ModifyPools(operation);
  if (operation == PoolOperation::Create) MakePool(ghosts.follower.get(), EventFollowers::kPooled);
}
void SpecialEvent_Halloween2::OnSpawnAnimal(Animal* animal) {
  if (!AllRewardsOwned()) ghosts.MaybeJoin(animal);
}

}  // namespace game
