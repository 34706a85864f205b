#pragma once
#include "game/airships/ZooAirshipEnclosureSection.h"

namespace game {

// A section with two enclosures, the right one built first.
class ZooAirshipEnclosureSection_Double : public ZooAirshipEnclosureSection {
  COMPONENT(ZooAirshipEnclosureSection_Double, ZooAirshipEnclosureSection)
 public:
  bool IsSectionFull() const override;
  ZooEnclosureSection* AddEnclosure(ZooEnclosureSection* original) override;

  Ref<SceneObject> missingEnclosureVisual;  // stands in the free place
  Ref<ZooEnclosureSection> leftEnclosure, rightEnclosure;
};

}  // namespace game
