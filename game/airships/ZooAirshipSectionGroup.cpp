#include "game/airships/ZooAirshipSectionGroup.h"

#include <algorithm>

#include "engine/scene/World.h"
#include "game/airships/ZooAirshipBase.h"
#include "game/airships/ZooAirshipEnclosureSection_Double.h"
#include "game/airships/ZooAirshipEnclosureSection_Single.h"
#include "game/run/kinds/AnimalMeta.h"
#include "game/zoo/ZooEnclosureSection.h"

namespace game {

FIELDS(ZooAirshipSectionGroup)

void ZooAirshipSectionGroup::Initialise(ZooAirshipBase* airship) { parentZooAirship = airship; }
void ZooAirshipSectionGroup::ConstructAllEnclosures() {}
ZooEnclosureSection* ZooAirshipSectionGroup::ConstructEnclosure(AnimalMeta*) { return nullptr; }
void ZooAirshipSectionGroup::ConstructParkEnclosure() {}

// The chains of sections and enclosures follow when the airship rebuilds its links.
void ZooAirshipSectionGroup::LinkPrev(ZooAirshipSectionGroup* other, bool reverseLink) {
  if (!other) return;
  prevSection = other;
  if (reverseLink) other->nextSection = this;
}
void ZooAirshipSectionGroup::LinkNext(ZooAirshipSectionGroup* other, bool reverseLink) {
  if (!other) return;
  nextSection = other;
  if (reverseLink) other->prevSection = this;
}
void ZooAirshipSectionGroup::Relink() {
  if (parentZooAirship) parentZooAirship->RebuildLinks();
}

void ZooAirshipSectionGroup::AddEnclosureSection(ZooAirshipEnclosureSection* section,
                                                 bool addEnclosures) {
  if (!section) return;
  enclosureSections.push_back(section);
  if (addEnclosures)
    enclosures.insert(enclosures.end(), section->sectionEnclosures.begin(),
                      section->sectionEnclosures.end());
}
ZooAirshipEnclosureSection* ZooAirshipSectionGroup::ConstructSectionAtIndex(bool isSingleSection,
                                                                            int sectionIdx) {
  const auto& airship = parentZooAirship;
  const ZooAirshipEnclosureSection* original =
      isSingleSection
          ? static_cast<ZooAirshipEnclosureSection*>(airship->enclosureSectionSingle.get())
          : airship->enclosureSectionDouble.get();
  if (!original) return nullptr;
  ZooAirshipEnclosureSection* made =
      World::Instantiate(original->object(), object())->Get<ZooAirshipEnclosureSection>();
  enclosureSections.insert(enclosureSections.begin() + std::clamp(sectionIdx, 0, SectionCount()),
                           made);
  return made;
}
ZooAirshipEnclosureSection* ZooAirshipSectionGroup::GetSectionAtIndex(int sectionIdx) const {
  return sectionIdx < 0 || sectionIdx >= SectionCount()
             ? nullptr
             : enclosureSections[static_cast<size_t>(sectionIdx)].get();
}
void ZooAirshipSectionGroup::PositionSections() {
  for (size_t i = 0; i < enclosureSections.size(); ++i)
    if (enclosureSections[i])
      enclosureSections[i]->transform()->SetLocalPosition(
          {0, 0, static_cast<float>(ZooAirshipBase::SHIP_SECTION_LENGTH) * static_cast<float>(i)});
}
ZooEnclosureSection* ZooAirshipSectionGroup::GetEnclosureFromAnimalMeta(
    const AnimalMeta* kind) const {
  if (kind)
    for (const auto& home : enclosures)
      if (home && home->animalMeta() == kind) return home.get();
  return nullptr;
}

namespace {
template <class T>
T* FirstOf(const std::vector<Ref<T>>& list) {
  return list.empty() ? nullptr : list.front().get();
}
template <class T>
T* LastOf(const std::vector<Ref<T>>& list) {
  return list.empty() ? nullptr : list.back().get();
}
}  // namespace
ZooAirshipEnclosureSection* ZooAirshipSectionGroup::FirstSection() const {
  return FirstOf(enclosureSections);
}
ZooAirshipEnclosureSection* ZooAirshipSectionGroup::LastSection() const {
  return LastOf(enclosureSections);
}
ZooEnclosureSection* ZooAirshipSectionGroup::FirstEnclosure() const { return FirstOf(enclosures); }
ZooEnclosureSection* ZooAirshipSectionGroup::LastEnclosure() const { return LastOf(enclosures); }

// ---- decorations

SceneObject* ZooAirshipSectionGroup::UpdateSelectDecoration(DecorationData* decoration,
                                                            ZooEnclosureSection* selected) {
  SceneObject* shown = nullptr;
  for (const auto& section : enclosureSections)
    if (SceneObject* own = section->UpdateSelectDecoration(decoration, selected)) shown = own;
  return shown;
}
void ZooAirshipSectionGroup::UpdateSelectFences(DecorationData* decoration,
                                                ZooEnclosureSection* selected) {
  for (const auto& section : enclosureSections) section->UpdateSelectFences(decoration, selected);
}
void ZooAirshipSectionGroup::UpdateSelectGround(DecorationData* decoration,
                                                ZooEnclosureSection* selected) {
  for (const auto& section : enclosureSections) section->UpdateSelectGround(decoration, selected);
}
bool ZooAirshipSectionGroup::IsHasEnclosureBuiltedInArea(DecorationData* decoration) const {
  return std::any_of(enclosureSections.begin(), enclosureSections.end(), [&](const auto& section) {
    return section->IsHasEnclosureBuiltedInArea(decoration);
  });
}
ZooEnclosureSection* ZooAirshipSectionGroup::GetFlistEnclosureBuiltedInArea(
    DecorationData* decoration) const {
  for (const auto& home : enclosures)
    if (home && home->IsHasEnclosureBuiltedInArea(decoration)) return home.get();
  return nullptr;
}

}  // namespace game
