#include "game/zoo/ZooEnclosureShelters.h"

#include "engine/core/Log.h"
namespace game {

FIELDS(ZooEnclosureShelters)

SceneObject* ZooEnclosureShelters::ShowShelterForLevel(int) {
  engine::NotBuilt("ZooEnclosureShelters::ShowShelterForLevel");
  return {};
}

SceneObject* ZooEnclosureShelters::ShowShelterForChristmas(AnimalMeta*, DecorationData*, int,
                                                           const std::string&) {
  engine::NotBuilt("ZooEnclosureShelters::ShowShelterForChristmas");
  return {};
}

SceneObject* ZooEnclosureShelters::GetShelterAtIdx(int) const {
  engine::NotBuilt("ZooEnclosureShelters::GetShelterAtIdx");
  return {};
}

void ZooEnclosureShelters::OnCreate() { engine::NotBuilt("ZooEnclosureShelters::OnCreate"); }

Routine ZooEnclosureShelters::SetUp() {
  engine::NotBuilt("ZooEnclosureShelters::SetUp");
  co_return;
}

}  // namespace game
