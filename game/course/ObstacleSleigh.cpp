#include "game/course/ObstacleSleigh.h"

#include "engine/scene/SceneObject.h"

namespace game {

FIELDS(ObstacleSleigh)

void ObstacleSleigh::DestroyObstacle() {
  PlayDestructionEffect();
  object()->SetActive(false);
}

}  // namespace game
