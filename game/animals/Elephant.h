#pragma once
#include "game/animals/AnimalThrower.h"

namespace game {

// Tramples animals that are weaker and slides along walls.
class Elephant : public AnimalThrower {
  COMPONENT(Elephant, AnimalThrower)
 public:
  void Ride(bool startingAnimal) override;
  void SmashObstacle(Obstacle* obstacle) override;
  void AnimalCrash(Animal* otherAnimal) override;
  void ObstacleCrash(Obstacle* obstacle, bool immuneToWalls) override;

  int thingsSmashed = 0;  // on this ride
};

}  // namespace game
