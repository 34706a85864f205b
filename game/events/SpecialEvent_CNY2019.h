#pragma once
#include "game/events/SpecialEventBase.h"

namespace game {

// The Chinese new year of 2019.
class SpecialEvent_CNY2019 : public SpecialEventBase {
  COMPONENT(SpecialEvent_CNY2019, SpecialEventBase)
};

}  // namespace game
