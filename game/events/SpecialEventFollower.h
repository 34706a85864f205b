#pragma once
#include "game/animals/DecorativeFollower.h"

namespace game {

// Trails an animal of the herd, a lantern or a ghost: who lands on the animal gets its tokens.
class SpecialEventFollower : public DecorativeFollower {
  COMPONENT(SpecialEventFollower, DecorativeFollower)
 public:
  SpecialEventFollower();
  void AnimalLandedOn() override;

 private:
  int earnTokenValue = 1;          // one at least
  bool isRandomEarnToken = false;  // anything below that
};

}  // namespace game
