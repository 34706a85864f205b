#pragma once
#include "game/airships/ZooAirshipEnclosureSection.h"

namespace game {

// A section with one enclosure.
class ZooAirshipEnclosureSection_Single : public ZooAirshipEnclosureSection {
  COMPONENT(ZooAirshipEnclosureSection_Single, ZooAirshipEnclosureSection)
 public:
  bool IsSectionFull() const override;
  ZooEnclosureSection* AddEnclosure(ZooEnclosureSection* original) override;

  Ref<ZooEnclosureSection> singleEnclosure;
};

}  // namespace game
