#include "game/airships/DecorationManager.h"

#include "engine/core/Log.h"
namespace game {

FIELDS(DecorationManager)

bool DecorationManager::IsDecorationUnlock(const std::string&) const {
  NotBuilt("DecorationManager::IsDecorationUnlock");
  return {};
}
const DecorationData* DecorationManager::GetDecoration(const std::string&) const {
  NotBuilt("DecorationManager::GetDecoration");
  return {};
}
DecorationData* DecorationManager::GetDecoration(GenusName) const {
  NotBuilt("DecorationManager::GetDecoration");
  return {};
}
void DecorationManager::UnlockDecoration(const std::string&) {
  NotBuilt("DecorationManager::UnlockDecoration");
}

bool DecorationManager::IsOpenDecoration() const {
  engine::NotBuilt("DecorationManager::IsOpenDecoration");
  return {};
}

bool DecorationManager::IsDefaultEnclosureDecoration(Area, GenusName) const {
  engine::NotBuilt("DecorationManager::IsDefaultEnclosureDecoration");
  return true;  // there are no others yet
}

SceneObject* DecorationManager::ShowShelterDecoration(ZooEnclosureSection*) {
  engine::NotBuilt("DecorationManager::ShowShelterDecoration");
  return {};
}

SceneObject* DecorationManager::GetCurrentEquipedDecorationFencePrafeb(Area, GenusName) const {
  engine::NotBuilt("DecorationManager::GetCurrentEquipedDecorationFencePrafeb");
  return {};
}

SceneObject* DecorationManager::SetCurrentEquipedDecorationGroundPrafeb(SceneObject*, Area,
                                                                        GenusName) {
  engine::NotBuilt("DecorationManager::SetCurrentEquipedDecorationGroundPrafeb");
  return {};
}

SceneObject* DecorationManager::UpdateCurrentEquipedDecorationShip() {
  engine::NotBuilt("DecorationManager::UpdateCurrentEquipedDecorationShip");
  return {};
}

}  // namespace game
