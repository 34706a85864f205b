#pragma once
#include "game/events/SpecialEventBase.h"

namespace game {

// The first event of the Chinese new year.
class SpecialEvent_CNY : public SpecialEventBase {
  COMPONENT(SpecialEvent_CNY, SpecialEventBase)
};

}  // namespace game
