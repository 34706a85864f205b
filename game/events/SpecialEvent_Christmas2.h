#pragma once
#include "game/events/SpecialEventBase.h"

namespace game {

class WorldMeta;

// Christmas with a map of its own.
class SpecialEvent_Christmas2 : public SpecialEventBase {
  COMPONENT(SpecialEvent_Christmas2, SpecialEventBase)
 public:
  Ref<WorldMeta> targetWorld;  // where its runs take place
};

}  // namespace game
