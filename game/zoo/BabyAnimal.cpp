#include "game/zoo/BabyAnimal.h"

namespace game {

FIELDS(BabyAnimal, upgradeModifiers)

void BabyAnimal::OnCreate() {
  babyUpgrades.Clear();
  for (const auto& modifier : upgradeModifiers) babyUpgrades.ApplyModifier(modifier);
}

}  // namespace game
