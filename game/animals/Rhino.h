#pragma once
#include "game/animals/Elephant.h"

namespace game {

// Gathers speed: the longer the ride, the faster.
class Rhino : public Elephant {
  COMPONENT(Rhino, Elephant)
 public:
  void Ride(bool startingAnimal) override;

  Curve speedCurve;          // runSpeedModifier over the way to its top speed, 0 to 1
  float rideTime = 0;        // seconds
  float smashTIncrease = 0;  // of that way, for each thing smashed with the special ability

 protected:
  void OnUpdate() override;
};

}  // namespace game
