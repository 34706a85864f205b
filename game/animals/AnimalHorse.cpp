#include "game/animals/AnimalHorse.h"

namespace game {

FIELDS(AnimalHorse, angryRunSpeedModifierUpgrade)

float AnimalHorse::GetRunSpeedBeforeModifiers() {
  if (angerStage < 3) return RunSpeed(0);
  return RunSpeed(Stat(UpgradeKeys::special) > 0 ? angryRunSpeedModifierUpgrade
                                                 : angryRunSpeedModifier);
}

}  // namespace game
