#include "game/course/Ice.h"

#include "game/animals/Animal.h"

namespace game {

FIELDS(Ice)

void Ice::HandleEvent(Animal* animal, EVENT_TYPE event, bool changeYPos) {
  if (animal) animal->HandleEffectObstacle(this, event, changeYPos);
}

}  // namespace game
