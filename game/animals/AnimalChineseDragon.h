#pragma once
#include "game/animals/FlyingAwayDragon.h"

namespace game {

// Flies away as fast as it carried its rider.
class AnimalChineseDragon : public FlyingAwayDragon {
  COMPONENT(AnimalChineseDragon, FlyingAwayDragon)
 public:
  void SmashObstacle(Obstacle* obstacle) override;
  void LeaveAnimal(bool crashed, bool playCrashAnim) override;
  void SetupRide() override {}

 protected:
  float FlyingSpeed(float newSpeed) const override { return newSpeed; }
};

}  // namespace game
