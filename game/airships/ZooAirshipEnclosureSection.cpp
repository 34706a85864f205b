#include "game/airships/ZooAirshipEnclosureSection.h"

#include "engine/core/Log.h"
namespace game {

FIELDS(ZooAirshipEnclosureSection)

ZooEnclosureSection* ZooAirshipEnclosureSection::AddEnclosure(ZooEnclosureSection*) {
  engine::NotBuilt("ZooAirshipEnclosureSection::AddEnclosure");
  return {};
}

void ZooAirshipEnclosureSection::LinkNext(ZooAirshipEnclosureSection*, bool) {
  engine::NotBuilt("ZooAirshipEnclosureSection::LinkNext");
}

void ZooAirshipEnclosureSection::LinkPrev(ZooAirshipEnclosureSection*, bool) {
  engine::NotBuilt("ZooAirshipEnclosureSection::LinkPrev");
}

void ZooAirshipEnclosureSection::Relink() {
  engine::NotBuilt("ZooAirshipEnclosureSection::Relink");
}

ZooEnclosureSection* ZooAirshipEnclosureSection::FirstEnclosure() const {
  engine::NotBuilt("ZooAirshipEnclosureSection::FirstEnclosure");
  return {};
}

ZooEnclosureSection* ZooAirshipEnclosureSection::LastEnclosure() const {
  engine::NotBuilt("ZooAirshipEnclosureSection::LastEnclosure");
  return {};
}

void ZooAirshipEnclosureSection::TriggerMapUpgradeFlash(ZooAirshipBase*, int) {
  engine::NotBuilt("ZooAirshipEnclosureSection::TriggerMapUpgradeFlash");
}

SceneObject* ZooAirshipEnclosureSection::UpdateSelectDecoration(DecorationData*,
                                                                ZooEnclosureSection*) {
  engine::NotBuilt("ZooAirshipEnclosureSection::UpdateSelectDecoration");
  return {};
}

void ZooAirshipEnclosureSection::UpdateSelectFences(DecorationData*, ZooEnclosureSection*) {
  engine::NotBuilt("ZooAirshipEnclosureSection::UpdateSelectFences");
}

void ZooAirshipEnclosureSection::UpdateSelectGround(DecorationData*, ZooEnclosureSection*) {
  engine::NotBuilt("ZooAirshipEnclosureSection::UpdateSelectGround");
}

bool ZooAirshipEnclosureSection::IsHasEnclosureBuiltedInArea(DecorationData*) const {
  engine::NotBuilt("ZooAirshipEnclosureSection::IsHasEnclosureBuiltedInArea");
  return {};
}

ZooEnclosureSection* ZooAirshipEnclosureSection::MakeEnclosure(ZooEnclosureSection*, int) {
  engine::NotBuilt("ZooAirshipEnclosureSection::MakeEnclosure");
  return {};
}

}  // namespace game
