#include "game/airships/ZooAirshipEnclosureSection_Single.h"

#include "engine/core/Log.h"
#include "game/airships/ZooAirshipBase.h"
#include "game/zoo/ZooEnclosureSection.h"

namespace game {

FIELDS(ZooAirshipEnclosureSection_Single)

bool ZooAirshipEnclosureSection_Single::IsSectionFull() const {
  return static_cast<bool>(singleEnclosure);
}
ZooEnclosureSection* ZooAirshipEnclosureSection_Single::AddEnclosure(
    ZooEnclosureSection* original) {
  if (!original) return nullptr;
  if (singleEnclosure) {
    Log::Error("No room in section to add an enclosure");
    return nullptr;
  }
  singleEnclosure = MakeEnclosure(original, ZooAirshipBase::ENCLOSURE_LEFT);
  return singleEnclosure.get();
}

}  // namespace game
