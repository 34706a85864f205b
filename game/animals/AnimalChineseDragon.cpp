#include "game/animals/AnimalChineseDragon.h"

namespace game {

FIELDS(AnimalChineseDragon)

void AnimalChineseDragon::SmashObstacle(Obstacle* obstacle) {
  PayForObstacle(obstacle, Stat(UpgradeKeys::specialCoins));
  FlyingAwayDragon::SmashObstacle(obstacle);
}

void AnimalChineseDragon::LeaveAnimal(bool crashed, bool playCrashAnim) {
  FlyingAwayDragon::LeaveAnimal(crashed, playCrashAnim);
  if (!crashed) state = AnimalState::ignoreAll;
}

}  // namespace game
