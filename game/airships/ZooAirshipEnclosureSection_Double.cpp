#include "game/airships/ZooAirshipEnclosureSection_Double.h"

#include "engine/core/Log.h"
namespace game {

FIELDS(ZooAirshipEnclosureSection_Double)

bool ZooAirshipEnclosureSection_Double::IsSectionFull() const {
  engine::NotBuilt("ZooAirshipEnclosureSection_Double::IsSectionFull");
  return {};
}

ZooEnclosureSection* ZooAirshipEnclosureSection_Double::AddEnclosure(ZooEnclosureSection*) {
  engine::NotBuilt("ZooAirshipEnclosureSection_Double::AddEnclosure");
  return {};
}

}  // namespace game
