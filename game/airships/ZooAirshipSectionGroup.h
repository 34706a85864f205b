#pragma once
#include <vector>

#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

class AnimalMeta;
class DecorationData;
class ZooAirshipBase;
class ZooAirshipEnclosureSection;
class ZooEnclosureSection;

// Ship sections that belong together: those of one world, or one that its owner fills by hand.
class ZooAirshipSectionGroup : public Component {
  COMPONENT(ZooAirshipSectionGroup, Component)
 public:
  virtual void Initialise(ZooAirshipBase* airship);
  virtual void ConstructAllEnclosures();
  virtual ZooEnclosureSection* ConstructEnclosure(AnimalMeta* kind);  // null: none was made
  virtual void ConstructParkEnclosure();

  void LinkPrev(ZooAirshipSectionGroup* other, bool reverseLink);  // nothing for none
  void LinkNext(ZooAirshipSectionGroup* other, bool reverseLink);
  void Relink();

  void AddEnclosureSection(ZooAirshipEnclosureSection* section, bool addEnclosures);
  ZooAirshipEnclosureSection* ConstructSectionAtIndex(bool isSingleSection, int sectionIdx);
  ZooAirshipEnclosureSection* GetSectionAtIndex(int sectionIdx) const;  // null if missing
  void PositionSections();
  ZooEnclosureSection* GetEnclosureFromAnimalMeta(const AnimalMeta* kind) const;  // null if missing

  ZooAirshipEnclosureSection* FirstSection() const;  // each null when empty
  ZooAirshipEnclosureSection* LastSection() const;
  ZooEnclosureSection* FirstEnclosure() const;
  ZooEnclosureSection* LastEnclosure() const;
  int SectionCount() const { return static_cast<int>(enclosureSections.size()); }
  int EnclosureCount() const { return static_cast<int>(enclosures.size()); }

  // Decorations, on every enclosure of the group.
  virtual SceneObject* UpdateSelectDecoration(DecorationData* decoration,
                                              ZooEnclosureSection* selected);
  virtual void UpdateSelectFences(DecorationData* decoration, ZooEnclosureSection* selected);
  void UpdateSelectGround(DecorationData* decoration, ZooEnclosureSection* selected);
  bool IsHasEnclosureBuiltedInArea(DecorationData* decoration) const;
  ZooEnclosureSection* GetFlistEnclosureBuiltedInArea(DecorationData* decoration) const;

  Ref<ZooAirshipBase> parentZooAirship;
  std::vector<Ref<ZooAirshipEnclosureSection>> enclosureSections;  // from stern to bow
  std::vector<Ref<ZooEnclosureSection>> enclosures;                // in their order of kinds
  Ref<ZooAirshipSectionGroup> nextSection, prevSection;  // the groups towards bow and stern
};

}  // namespace game
