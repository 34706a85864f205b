#pragma once
#include "game/animals/FlyingAwayDragon.h"

namespace game {

// Flies away from its rider, also after a crash.
class AnimalDragon : public FlyingAwayDragon {
  COMPONENT(AnimalDragon, FlyingAwayDragon)
 public:
  void LeaveAnimal(bool crashed, bool playCrashAnim) override;

 protected:
  float FlyingSpeed(float newSpeed) const override;
};

}  // namespace game
