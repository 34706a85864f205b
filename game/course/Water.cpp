#include "game/course/Water.h"

#include "game/animals/Animal.h"
#include "game/course/EffectsEvent.h"

namespace game {

FIELDS(Water, enterEffectPrefab, stayEffectPrefab, trailEffectPrefab)

void Water::HandleEvent(Animal* animal, EVENT_TYPE event, bool changeYPos) {
  if (animal) animal->HandleEffectObstacle(this, event, changeYPos);
}

}  // namespace game
