#include "game/events/SpecialEvent_Halloween2.h"

namespace game {

FIELDS(SpecialEvent_Halloween2, pushDatas)

void SpecialEvent_Halloween2::Initialise() {
  SpecialEvent_Halloween::Initialise();
  for (const PushData& reminder : pushDatas) reminder.RegisterSpecialEventPush();
}
void SpecialEvent_Halloween2::OnSpawnAnimal(Animal* animal) {
  if (!AllRewardsOwned()) followers.MaybeJoin(animal);
}

}  // namespace game
