#pragma once
#include "game/animals/AnimalThrower.h"

namespace game {

// What dragons share: they run on while they rage, and take to the sky without their rider.
class FlyingAwayDragon : public AnimalThrower {
  COMPONENT(FlyingAwayDragon, AnimalThrower)
 public:
  void TurnOrBuck() override;
  void EnterGoingWild() override;
  void MoveAnimal(float newSpeed) override;
  void Init(Vec3 startPos, float rotation) override;
  void ObstacleCrash(Obstacle* obstacle, bool immuneToWalls) override;

  Vec3 leavingAngle{0, 0, 1};   // where it flies, along its own axes
  float leavingAngleSpeed = 0;  // radians a second by which that turns upwards
  float goingWildRunSpeed = 0;  // its runSpeedModifier while it rages

 protected:
  virtual float FlyingSpeed(float newSpeed) const = 0;
};

}  // namespace game
