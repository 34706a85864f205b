#pragma once
#include "game/events/SpecialEventBase.h"

namespace game {

// The second Halloween event.
class SpecialEvent_Halloween2 : public SpecialEventBase {
  COMPONENT(SpecialEvent_Halloween2, SpecialEventBase)
};

}  // namespace game
