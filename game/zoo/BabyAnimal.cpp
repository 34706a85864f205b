#include "game/zoo/BabyAnimal.h"

#include "engine/core/Log.h"
namespace game {

FIELDS(BabyAnimal, upgradeModifiers)

void BabyAnimal::OnCreate() {
  babyUpgrades.Clear();
  for (const auto& modifier : upgradeModifiers) babyUpgrades.ApplyModifier(modifier);
}

void BabyAnimal::Init_Game() { NotBuilt("BabyAnimal::Init_Game"); }

void BabyAnimal::Init_Zoo(Animal*) { engine::NotBuilt("BabyAnimal::Init_Zoo"); }

void BabyAnimal::Despawn() { engine::NotBuilt("BabyAnimal::Despawn"); }

void BabyAnimal::AcknowledgeClick() { engine::NotBuilt("BabyAnimal::AcknowledgeClick"); }

void BabyAnimal::SwitchFlyingModel(bool) { engine::NotBuilt("BabyAnimal::SwitchFlyingModel"); }

void BabyAnimal::OnUpdate() { engine::NotBuilt("BabyAnimal::OnUpdate"); }

void BabyAnimal::UpdateZoo() { engine::NotBuilt("BabyAnimal::UpdateZoo"); }

void BabyAnimal::UpdateGame() { engine::NotBuilt("BabyAnimal::UpdateGame"); }

}  // namespace game
