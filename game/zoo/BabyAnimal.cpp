#include "game/zoo/BabyAnimal.h"

#include "engine/core/Log.h"
namespace game {

FIELDS(BabyAnimal, upgradeModifiers)

void BabyAnimal::OnCreate() {
  babyUpgrades.Clear();
  for (const auto& modifier : upgradeModifiers) babyUpgrades.ApplyModifier(modifier);
}

void BabyAnimal::Init_Game() { NotBuilt("BabyAnimal::Init_Game"); }

}  // namespace game
