#pragma once
#include "game/animals/DecorativeFollower.h"

namespace game {

// A lantern or a ghost that trails an animal of the herd: landing on the animal brings its tokens.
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
