#pragma once
#include "game/animals/AnimalThrower.h"

namespace engine {
class ParticleSystem;
}

namespace game {

// Hops high from the start, and walks on clouds where there is no ground.
class AnimalKirin : public AnimalThrower {
  COMPONENT(AnimalKirin, AnimalThrower)
 public:
  void UpdateAngerTimer() override;
  void EnterGoingWild() override;
  void TurnOrBuck() override;
  void BuckFunction() override;
  void Init(Vec3 startPos, float rotation) override;
  void Ride(bool startingAnimal) override;
  float GetFallOffset() override { return 2.5f; }
  void AlpinePillarCollision(Collider* other) override;
  bool AdditionalBounceCheck() override { return false; }
  void LeaveAnimal(bool crashed, bool playCrashAnim) override;
  void DryOff(bool) override {}
  void JumpOverride(float angle) override;
  void ShockwaveKnockback(Vec3) override {}
  void StartFall(bool isLeftSide, bool fromCollision, bool isFrontEdge) override;
  Routine FallPunt(bool isLeft, bool isFrontEdge) override;
  using AnimalThrower::HandleEffectObstacle;
  void HandleEffectObstacle(Water*, EVENT_TYPE, bool) override {}

  Ref<ParticleSystem> cloudSingle, cloudBurst;  // below its feet, and when it hops off them
  bool stopBucking = false;                     // no further hop begins

 protected:
  void OnUpdate() override;

 private:
  void StartHop();
  bool IsOverGround() const;
  bool outOfPatience_ = false;
};

}  // namespace game
