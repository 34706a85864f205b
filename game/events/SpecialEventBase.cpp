#include "game/events/SpecialEventBase.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(SpecialEventBase, eventType, flagReplacement)

void SpecialEventBase::EarnTokens(int) { NotBuilt("SpecialEventBase::EarnTokens"); }
bool SpecialEventBase::IsEventUnlocked() const {
  NotBuilt("SpecialEventBase::IsEventUnlocked");
  return false;
}

}  // namespace game
