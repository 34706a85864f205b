#include "game/airships/ZooAirshipWorldSectionGroup.h"

#include "engine/core/Log.h"
namespace game {

FIELDS(ZooAirshipWorldSectionGroup)

void ZooAirshipWorldSectionGroup::Initialise(ZooAirshipBase*, WorldMeta*) {
  engine::NotBuilt("ZooAirshipWorldSectionGroup::Initialise");
}

void ZooAirshipWorldSectionGroup::ConstructAllEnclosures() {
  engine::NotBuilt("ZooAirshipWorldSectionGroup::ConstructAllEnclosures");
}

ZooEnclosureSection* ZooAirshipWorldSectionGroup::ConstructEnclosure(AnimalMeta*) {
  engine::NotBuilt("ZooAirshipWorldSectionGroup::ConstructEnclosure");
  return {};
}

void ZooAirshipWorldSectionGroup::ConstructParkEnclosure() {
  engine::NotBuilt("ZooAirshipWorldSectionGroup::ConstructParkEnclosure");
}

std::vector<AnimalMeta*> ZooAirshipWorldSectionGroup::GetUnlockedAnimalsSorted() {
  engine::NotBuilt("ZooAirshipWorldSectionGroup::GetUnlockedAnimalsSorted");
  return {};
}

int ZooAirshipWorldSectionGroup::SortUnlockedAnimals(const AnimalMeta*, const AnimalMeta*) {
  engine::NotBuilt("ZooAirshipWorldSectionGroup::SortUnlockedAnimals");
  return {};
}

WorldMeta* ZooAirshipWorldSectionGroup::worldMeta() const {
  engine::NotBuilt("ZooAirshipWorldSectionGroup::worldMeta");
  return {};
}

}  // namespace game
