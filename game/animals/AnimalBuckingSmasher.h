#pragma once
#include "game/animals/AnimalThrower.h"

namespace game {

// Bucks from the moment it is mounted.
class AnimalBuckingSmasher : public AnimalThrower {
  COMPONENT(AnimalBuckingSmasher, AnimalThrower)
 public:
  void UpdateAngerTimer() override;
  void TurnOrBuck() override;
  void EnterGoingWild() override;
  void SmashObstacle(Obstacle* obstacle) override;

 private:
  bool isMidBuck_ = false;  // its patience ends in the air
};

}  // namespace game
