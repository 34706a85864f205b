#pragma once
#include "game/animals/AnimalZoomer.h"

namespace game {

// Charges all along the ride, through animals and obstacles. Each hit stops it for a while.
class AnimalZoomerCharge : public AnimalZoomer {
  COMPONENT(AnimalZoomerCharge, AnimalZoomer)
 public:
  void Init(Vec3 startPos, float rotation) override;
  void SmashAnimal(Animal* otherAnimal, bool wasSmashedByPlayer) override;
  void SmashObstacle(Obstacle* obstacle) override;
  Routine EndCharge();

  float vulnerableTimerMax = 0, vulnerableTimer = 0;  // seconds; below 0 it charges
  int chargingSmashStrength = 0, defaultSmashStrength = 0;
  Ref<ParticleSystem> chargeParticles;
  Vec3 defaultFrontColliderScale{1};
  bool endingCharge = false;

 protected:
  void OnCreate() override;
  void OnUpdate() override;
};

}  // namespace game
