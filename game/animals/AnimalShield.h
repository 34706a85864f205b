#pragma once
#include "game/animals/AnimalAngryThrower.h"

namespace game {

// With its special ability it comes with a shield that smashes all, once.
class AnimalShield : public AnimalAngryThrower {
  COMPONENT(AnimalShield, AnimalAngryThrower)
 public:
  void Init(Vec3 startPos, float rotation) override;
  void SmashAnimal(Animal* otherAnimal, bool wasSmashedByPlayer) override;
  void SmashObstacle(Obstacle* obstacle) override;
  Routine EndShield();

  bool shieldActive = false;
  int chargingSmashStrength = 0, defaultSmashStrength = 0;  // behind the shield, and without
  Ref<ParticleSystem> chargeParticles;
  Vec3 defaultFrontColliderScale{1};
  bool endingShield = false;

 protected:
  void OnCreate() override;
  void OnUpdate() override;
};

}  // namespace game
