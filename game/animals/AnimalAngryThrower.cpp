#include "game/animals/AnimalAngryThrower.h"

namespace game {

FIELDS(AnimalAngryThrower)

void AnimalAngryThrower::GetAngry() {
  ArmCoins(Stat(UpgradeKeys::specialCoins));
  Throw(true);
  SlapPlayer();
}

}  // namespace game
