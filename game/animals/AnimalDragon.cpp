#include "game/animals/AnimalDragon.h"

#include <glm/geometric.hpp>

namespace game {

FIELDS(AnimalDragon)

void AnimalDragon::LeaveAnimal(bool crashed, bool playCrashAnim) {
  FlyingAwayDragon::LeaveAnimal(crashed, playCrashAnim);
  state = AnimalState::ignoreAll;
}

// As fast as it last wanted to run.
float AnimalDragon::FlyingSpeed(float) const {
  return glm::length(currentTargetVelocityFromAI) * galvorningSpeedModifier * randomSpeedModifier;
}

}  // namespace game
