#pragma once
#include "game/animals/AnimalEater.h"

namespace game {

// Lives on shrubs: each makes the ride longer. Throws its rider off in the end.
class AnimalTreeEater : public AnimalEater {
  COMPONENT(AnimalTreeEater, AnimalEater)
 public:
  void EnterGoingWild() override;
  void Ride(bool startingAnimal) override;
  void SmashObstacle(Obstacle* obstacle) override;
  void GetAngry() override;
  void EatShrub(Obstacle* obstacle);
  virtual void EatDash(SceneObject* shrub, float lerpValue);

  float goinWildTimeScale = 0.4f;  // of the game while it rages
};

}  // namespace game
