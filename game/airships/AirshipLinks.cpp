// The three chains along the ship: groups, sections and enclosures. They follow from the lists, so
// they are made anew after every change.
#include "game/airships/ZooAirshipBase.h"
#include "game/airships/ZooAirshipEnclosureSection.h"
#include "game/airships/ZooAirshipSectionGroup.h"
#include "game/zoo/ZooEnclosureSection.h"

namespace game {

namespace {
// Puts a link of a chain behind the last one.
template <class T>
void Append(Ref<T>& last, T* link, Ref<T> T::*next, Ref<T> T::*previous) {
  link->*previous = last;
  link->*next = Ref<T>();
  if (last) last.get()->*next = link;
  last = link;
}
}  // namespace

void ZooAirshipBase::RebuildLinks() {
  Ref<ZooAirshipSectionGroup> group;
  Ref<ZooAirshipEnclosureSection> section;
  Ref<ZooEnclosureSection> enclosure;
  _firstEnclosure = {};
  for (const auto& g : sectionGroups) {
    if (!g) continue;
    Append(group, g.get(), &ZooAirshipSectionGroup::nextSection,
           &ZooAirshipSectionGroup::prevSection);
    for (const auto& s : g->enclosureSections) {
      if (!s) continue;
      Append(section, s.get(), &ZooAirshipEnclosureSection::nextSection,
             &ZooAirshipEnclosureSection::prevSection);
      for (const auto& e : s->sectionEnclosures) {
        if (!e) continue;
        Append(enclosure, e.get(), &ZooEnclosureSection::nextEnclosure,
               &ZooEnclosureSection::prevEnclosure);
        if (!_firstEnclosure) _firstEnclosure = e;
      }
    }
  }
  _lastEnclosure = enclosure;
}

ZooEnclosureSection* ZooAirshipBase::FirstEnclosure() const { return _firstEnclosure.get(); }
ZooEnclosureSection* ZooAirshipBase::LastEnclosure() const { return _lastEnclosure.get(); }
ZooAirshipSectionGroup* ZooAirshipBase::FirstSectionGroup() const {
  return sectionGroups.empty() ? nullptr : sectionGroups.front().get();
}
ZooAirshipSectionGroup* ZooAirshipBase::LastSectionGroup() const {
  return sectionGroups.empty() ? nullptr : sectionGroups.back().get();
}
ZooAirshipEnclosureSection* ZooAirshipBase::FirstSection() const {
  for (const auto& group : sectionGroups)
    if (group && group->SectionCount() > 0) return group->FirstSection();
  return nullptr;
}
ZooAirshipEnclosureSection* ZooAirshipBase::LastSection() const {
  for (auto group = sectionGroups.rbegin(); group != sectionGroups.rend(); ++group)
    if (*group && (*group)->SectionCount() > 0) return (*group)->LastSection();
  return nullptr;
}
int ZooAirshipBase::TotalEnclosureCount() const {
  int count = 0;
  for (const auto* home = _firstEnclosure.get(); home; home = home->nextEnclosure.get()) ++count;
  return count;
}
void ZooAirshipBase::UpdateEnclosureBounds() {
  for (auto* home = _firstEnclosure.get(); home; home = home->nextEnclosure.get())
    home->SetActiveBounds();
}

}  // namespace game
