#include "game/airships/ZooAirshipEnclosureSection_Double.h"

#include "engine/core/Log.h"
#include "game/airships/ZooAirshipBase.h"
#include "game/zoo/ZooEnclosureSection.h"

namespace game {

FIELDS(ZooAirshipEnclosureSection_Double, missingEnclosureVisual)

bool ZooAirshipEnclosureSection_Double::IsSectionFull() const {
  return leftEnclosure && rightEnclosure;
}
ZooEnclosureSection* ZooAirshipEnclosureSection_Double::AddEnclosure(
    ZooEnclosureSection* original) {
  if (!original) return nullptr;
  if (IsSectionFull()) {
    Log::Error("No room in section to add an enclosure");
    return nullptr;
  }
  Ref<ZooEnclosureSection>& place = rightEnclosure ? leftEnclosure : rightEnclosure;
  place = MakeEnclosure(
      original, rightEnclosure ? ZooAirshipBase::ENCLOSURE_LEFT : ZooAirshipBase::ENCLOSURE_RIGHT);
  if (IsSectionFull()) {  // they share the fence between them
    rightEnclosure->isRightEnclosure = true;
    rightEnclosure->adjacentEnclosure = leftEnclosure;
    leftEnclosure->adjacentEnclosure = rightEnclosure;
  }
  if (missingEnclosureVisual) missingEnclosureVisual->SetActive(!IsSectionFull());
  return place.get();
}

}  // namespace game
