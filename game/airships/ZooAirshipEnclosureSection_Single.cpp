#include "game/airships/ZooAirshipEnclosureSection_Single.h"

#include "engine/core/Log.h"
namespace game {

FIELDS(ZooAirshipEnclosureSection_Single)

bool ZooAirshipEnclosureSection_Single::IsSectionFull() const {
  engine::NotBuilt("ZooAirshipEnclosureSection_Single::IsSectionFull");
  return {};
}

ZooEnclosureSection* ZooAirshipEnclosureSection_Single::AddEnclosure(ZooEnclosureSection*) {
  engine::NotBuilt("ZooAirshipEnclosureSection_Single::AddEnclosure");
  return {};
}

}  // namespace game
