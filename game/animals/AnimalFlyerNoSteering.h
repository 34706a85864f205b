#pragma once
#include "game/animals/AnimalFlyer.h"

namespace game {

// Does not obey on its way down.
class AnimalFlyerNoSteering : public AnimalFlyer {
  COMPONENT(AnimalFlyerNoSteering, AnimalFlyer)
 public:
  void TurnOrBuck() override;
  void Init(Vec3 startPos, float rotation) override;

  float diveControlZero = 0.75f;  // the part of the way down after which it does not turn at all
  float diveStrength = 0.2f;      // how fast it turns at the top
  float oscilateMin = 0;          // swoops a second, at first
};

}  // namespace game
