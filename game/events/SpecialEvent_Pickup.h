#pragma once
#include "game/course/Pickup.h"

namespace game {

// Lies on the course in place of a crate and brings tokens of the event.
class SpecialEvent_Pickup : public Pickup {
  COMPONENT(SpecialEvent_Pickup, Pickup)
 public:
  void Collect() override;

 private:
  int tokenCountMin = 1, tokenCountMax = 1;  // tokens; both may come
  Ref<EffectsEvent> tokenEffect;             // only when there were some
};

}  // namespace game
