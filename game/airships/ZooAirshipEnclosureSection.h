#pragma once
#include <vector>

#include "engine/scene/Component.h"
#include "game/Game.h"
#include "game/run/UpgradeFlashReferences.h"

namespace game {

class DecorationData;
class ZooAirshipBase;
class ZooEnclosureSection;

// One section of the ship's hull, with room for one or two enclosures.
class ZooAirshipEnclosureSection : public Component {
  COMPONENT(ZooAirshipEnclosureSection, Component)
 public:
  virtual bool IsSectionFull() const { return true; }
  // Makes one from its template. Null when there is no room.
  virtual ZooEnclosureSection* AddEnclosure(ZooEnclosureSection* original);

  void LinkNext(ZooAirshipEnclosureSection* other, bool reverseLink);  // none: the link is cleared
  void LinkPrev(ZooAirshipEnclosureSection* other, bool reverseLink);
  void Relink();
  ZooEnclosureSection* FirstEnclosure() const;  // each null when empty
  ZooEnclosureSection* LastEnclosure() const;
  int EnclosureCount() const { return static_cast<int>(sectionEnclosures.size()); }

  void TriggerMapUpgradeFlash(ZooAirshipBase* airship, int currentLevelIdx);

  virtual SceneObject* UpdateSelectDecoration(DecorationData* decoration,
                                              ZooEnclosureSection* selected);
  virtual void UpdateSelectFences(DecorationData* decoration, ZooEnclosureSection* selected);
  void UpdateSelectGround(DecorationData* decoration, ZooEnclosureSection* selected);
  bool IsHasEnclosureBuiltedInArea(DecorationData* decoration) const;

  std::vector<ShipLevelUpgradeItems> mapUpgradeElements;     // what flashes, by ship level
  Ref<ZooAirshipEnclosureSection> nextSection, prevSection;  // towards bow and stern, of any group
  std::vector<Ref<ZooEnclosureSection>> sectionEnclosures;   // the right one first

 protected:
  ZooEnclosureSection* MakeEnclosure(ZooEnclosureSection* original, int x);
};

}  // namespace game
