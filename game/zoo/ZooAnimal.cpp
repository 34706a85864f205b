#include "game/zoo/ZooAnimal.h"

#include "engine/core/Log.h"
namespace game {

FIELDS(ZooAnimal)

void ZooAnimal::Despawn() { engine::NotBuilt("ZooAnimal::Despawn"); }

void ZooAnimal::AcknowledgeClick() { engine::NotBuilt("ZooAnimal::AcknowledgeClick"); }

void ZooAnimal::Acknowledge() { engine::NotBuilt("ZooAnimal::Acknowledge"); }

Quat ZooAnimal::ChooseDirection() {
  engine::NotBuilt("ZooAnimal::ChooseDirection");
  return {};
}

float ZooAnimal::CheckDirection() {
  engine::NotBuilt("ZooAnimal::CheckDirection");
  return {};
}

void ZooAnimal::OnCreate() { engine::NotBuilt("ZooAnimal::OnCreate"); }

void ZooAnimal::OnEnable() { engine::NotBuilt("ZooAnimal::OnEnable"); }

void ZooAnimal::OnDisable() { engine::NotBuilt("ZooAnimal::OnDisable"); }

void ZooAnimal::OnUpdate() { engine::NotBuilt("ZooAnimal::OnUpdate"); }

void ZooAnimal::GoIdle() { engine::NotBuilt("ZooAnimal::GoIdle"); }

void ZooAnimal::Spawning() { engine::NotBuilt("ZooAnimal::Spawning"); }

void ZooAnimal::Despawning() { engine::NotBuilt("ZooAnimal::Despawning"); }

void ZooAnimal::Idle() { engine::NotBuilt("ZooAnimal::Idle"); }

void ZooAnimal::Walking() { engine::NotBuilt("ZooAnimal::Walking"); }

void ZooAnimal::Special() { engine::NotBuilt("ZooAnimal::Special"); }

}  // namespace game
