#pragma once
#include "game/events/SpecialEventBase.h"

namespace game {

// The first Christmas event.
class SpecialEvent_Christmas : public SpecialEventBase {
  COMPONENT(SpecialEvent_Christmas, SpecialEventBase)
};

}  // namespace game
