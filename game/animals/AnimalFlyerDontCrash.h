#pragma once
#include "game/animals/AnimalFlyer.h"

namespace game {

// Whatever it hits, it smashes, and flings its rider clear.
class AnimalFlyerDontCrash : public AnimalFlyer {
  COMPONENT(AnimalFlyerDontCrash, AnimalFlyer)
 public:
  void Init(Vec3 startPos, float rotation) override;
  void SmashAnimal(Animal* otherAnimal, bool wasSmashedByPlayer) override;
  void SmashObstacle(Obstacle* obstacle) override;

  int dontCrashSmashStrength = 0;

 protected:
  void OnCreate() override;

 private:
  int defaultSmashStrength = 0;  // what it smashes without losing its rider
};

}  // namespace game
