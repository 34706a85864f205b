#pragma once
#include "game/events/SpecialEventBase.h"

namespace game {

// The first Halloween event.
class SpecialEvent_Halloween : public SpecialEventBase {
  COMPONENT(SpecialEvent_Halloween, SpecialEventBase)
};

}  // namespace game
