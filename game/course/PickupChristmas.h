#pragma once
#include <vector>

#include "game/course/Pickup.h"

namespace game {

// A present with some tokens of the Christmas event.
class PickupChristmas : public Pickup {
  COMPONENT(PickupChristmas, Pickup)
 public:
  void Collect() override;

 private:
  int presentCountMin = 1, presentCountMax = 3;   // tokens
  std::vector<Ref<EffectsEvent>> presentEffects;  // by their number
};

}  // namespace game
