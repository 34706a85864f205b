#pragma once
#include "game/course/Pickup.h"

namespace game {

// A crate that only stands there for players with the node progression.
class PickupNpsOnly : public Pickup {
  COMPONENT(PickupNpsOnly, Pickup)
 protected:
  void OnEnable() override;
};

}  // namespace game
