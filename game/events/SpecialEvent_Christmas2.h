#pragma once
#include "game/events/SpecialEventBaseWithZoneDef.h"

namespace game {

// Christmas with a map of its own.
class SpecialEvent_Christmas2 : public SpecialEventBaseWithZoneDef {
  COMPONENT(SpecialEvent_Christmas2, SpecialEventBaseWithZoneDef)
};

}  // namespace game
