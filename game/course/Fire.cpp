#include "game/course/Fire.h"

#include "game/animals/Animal.h"

namespace game {

FIELDS(Fire)

void Fire::HandleEvent(Animal* animal, EVENT_TYPE event, bool changeYPos) {
  if (animal) animal->HandleEffectObstacle(this, event, changeYPos);
}

}  // namespace game
