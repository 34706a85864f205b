#include "game/animals/AnimalAngryThrower.h"

namespace game {

FIELDS(AnimalAngryThrower)

void AnimalAngryThrower::GetAngry() {
  ArmCoins(Stat(UpgradeKeys::specialCoins));
  ThrowRider(defaultRunSpeed, true);
  SlapPlayer();
}

}  // namespace game
