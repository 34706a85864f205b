#include "game/airships/ZooAirshipSectionGroup.h"

#include "engine/core/Log.h"
namespace game {

FIELDS(ZooAirshipSectionGroup)

void ZooAirshipSectionGroup::Initialise(ZooAirshipBase*) {
  engine::NotBuilt("ZooAirshipSectionGroup::Initialise");
}

void ZooAirshipSectionGroup::ConstructAllEnclosures() {
  engine::NotBuilt("ZooAirshipSectionGroup::ConstructAllEnclosures");
}

ZooEnclosureSection* ZooAirshipSectionGroup::ConstructEnclosure(AnimalMeta*) {
  engine::NotBuilt("ZooAirshipSectionGroup::ConstructEnclosure");
  return {};
}

void ZooAirshipSectionGroup::ConstructParkEnclosure() {
  engine::NotBuilt("ZooAirshipSectionGroup::ConstructParkEnclosure");
}

void ZooAirshipSectionGroup::LinkPrev(ZooAirshipSectionGroup*, bool) {
  engine::NotBuilt("ZooAirshipSectionGroup::LinkPrev");
}

void ZooAirshipSectionGroup::LinkNext(ZooAirshipSectionGroup*, bool) {
  engine::NotBuilt("ZooAirshipSectionGroup::LinkNext");
}

void ZooAirshipSectionGroup::Relink() { engine::NotBuilt("ZooAirshipSectionGroup::Relink"); }

void ZooAirshipSectionGroup::AddEnclosureSection(ZooAirshipEnclosureSection*, bool) {
  engine::NotBuilt("ZooAirshipSectionGroup::AddEnclosureSection");
}

ZooAirshipEnclosureSection* ZooAirshipSectionGroup::ConstructSectionAtIndex(bool, int) {
  engine::NotBuilt("ZooAirshipSectionGroup::ConstructSectionAtIndex");
  return {};
}

ZooAirshipEnclosureSection* ZooAirshipSectionGroup::GetSectionAtIndex(int) const {
  engine::NotBuilt("ZooAirshipSectionGroup::GetSectionAtIndex");
  return {};
}

void ZooAirshipSectionGroup::PositionSections() {
  engine::NotBuilt("ZooAirshipSectionGroup::PositionSections");
}

ZooEnclosureSection* ZooAirshipSectionGroup::GetEnclosureFromAnimalMeta(const AnimalMeta*) const {
  engine::NotBuilt("ZooAirshipSectionGroup::GetEnclosureFromAnimalMeta");
  return {};
}

ZooAirshipEnclosureSection* ZooAirshipSectionGroup::FirstSection() const {
  engine::NotBuilt("ZooAirshipSectionGroup::FirstSection");
  return {};
}

ZooAirshipEnclosureSection* ZooAirshipSectionGroup::LastSection() const {
  engine::NotBuilt("ZooAirshipSectionGroup::LastSection");
  return {};
}

ZooEnclosureSection* ZooAirshipSectionGroup::FirstEnclosure() const {
  engine::NotBuilt("ZooAirshipSectionGroup::FirstEnclosure");
  return {};
}

ZooEnclosureSection* ZooAirshipSectionGroup::LastEnclosure() const {
  engine::NotBuilt("ZooAirshipSectionGroup::LastEnclosure");
  return {};
}

SceneObject* ZooAirshipSectionGroup::UpdateSelectDecoration(DecorationData*, ZooEnclosureSection*) {
  engine::NotBuilt("ZooAirshipSectionGroup::UpdateSelectDecoration");
  return {};
}

void ZooAirshipSectionGroup::UpdateSelectFences(DecorationData*, ZooEnclosureSection*) {
  engine::NotBuilt("ZooAirshipSectionGroup::UpdateSelectFences");
}

void ZooAirshipSectionGroup::UpdateSelectGround(DecorationData*, ZooEnclosureSection*) {
  engine::NotBuilt("ZooAirshipSectionGroup::UpdateSelectGround");
}

bool ZooAirshipSectionGroup::IsHasEnclosureBuiltedInArea(DecorationData*) const {
  engine::NotBuilt("ZooAirshipSectionGroup::IsHasEnclosureBuiltedInArea");
  return {};
}

ZooEnclosureSection* ZooAirshipSectionGroup::GetFlistEnclosureBuiltedInArea(DecorationData*) const {
  engine::NotBuilt("ZooAirshipSectionGroup::GetFlistEnclosureBuiltedInArea");
  return {};
}

}  // namespace game
