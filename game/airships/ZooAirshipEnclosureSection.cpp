#include "game/airships/ZooAirshipEnclosureSection.h"

#include <algorithm>

#include "engine/scene/World.h"
#include "game/airships/ZooAirshipBase.h"
#include "game/zoo/ZooEnclosureSection.h"

namespace game {

FIELDS(ZooAirshipEnclosureSection, mapUpgradeElements)

ZooEnclosureSection* ZooAirshipEnclosureSection::AddEnclosure(ZooEnclosureSection*) {
  return nullptr;
}
ZooEnclosureSection* ZooAirshipEnclosureSection::MakeEnclosure(ZooEnclosureSection* original,
                                                               int x) {
  SceneObject* made = World::Instantiate(original->object(), object());
  made->transform()->SetLocalPosition(
      {static_cast<float>(x), 0, static_cast<float>(ZooAirshipBase::ENCLOSURE_Z)});
  made->transform()->SetLocalRotation(Quat(1, 0, 0, 0));
  made->transform()->SetLocalScale(Vec3(1));
  sectionEnclosures.push_back(made->Get<ZooEnclosureSection>());
  return sectionEnclosures.back().get();
}

void ZooAirshipEnclosureSection::LinkNext(ZooAirshipEnclosureSection* other, bool reverseLink) {
  nextSection = other;
  if (other && reverseLink) other->prevSection = this;
}
void ZooAirshipEnclosureSection::LinkPrev(ZooAirshipEnclosureSection* other, bool reverseLink) {
  prevSection = other;
  if (other && reverseLink) other->nextSection = this;
}
void ZooAirshipEnclosureSection::Relink() {
  if (const auto airship = GetInParents<ZooAirshipBase>()) airship->RebuildLinks();
}
ZooEnclosureSection* ZooAirshipEnclosureSection::FirstEnclosure() const {
  return sectionEnclosures.empty() ? nullptr : sectionEnclosures.front().get();
}
ZooEnclosureSection* ZooAirshipEnclosureSection::LastEnclosure() const {
  return sectionEnclosures.empty() ? nullptr : sectionEnclosures.back().get();
}

void ZooAirshipEnclosureSection::TriggerMapUpgradeFlash(ZooAirshipBase* airship,
                                                        int currentLevelIdx) {
  if (airship && currentLevelIdx >= 1 &&
      currentLevelIdx < static_cast<int>(mapUpgradeElements.size()))
    airship->TriggerMapUpgradeItemFlash(mapUpgradeElements[static_cast<size_t>(currentLevelIdx)]);
}

// ---- decorations

SceneObject* ZooAirshipEnclosureSection::UpdateSelectDecoration(DecorationData* decoration,
                                                                ZooEnclosureSection* selected) {
  SceneObject* shown = nullptr;
  for (const auto& home : sectionEnclosures)
    if (SceneObject* own = home->UpdateSelectDecoration(decoration, selected)) shown = own;
  return shown;
}
void ZooAirshipEnclosureSection::UpdateSelectFences(DecorationData* decoration,
                                                    ZooEnclosureSection* selected) {
  for (const auto& home : sectionEnclosures) home->UpdateSelectFences(decoration, selected);
}
void ZooAirshipEnclosureSection::UpdateSelectGround(DecorationData* decoration,
                                                    ZooEnclosureSection* selected) {
  for (const auto& home : sectionEnclosures) home->UpdateSelectGround(decoration, selected);
}
bool ZooAirshipEnclosureSection::IsHasEnclosureBuiltedInArea(DecorationData* decoration) const {
  return std::any_of(sectionEnclosures.begin(), sectionEnclosures.end(), [&](const auto& home) {
    return home->IsHasEnclosureBuiltedInArea(decoration);
  });
}

}  // namespace game
