#pragma once
#include "game/animals/AnimalThrower.h"

namespace game {

NAMED_ENUM(SailState, fast, slow)

// Raises its sail and dashes off, lowers it and can be caught.
class AnimalDimetrodon : public AnimalThrower {
  COMPONENT(AnimalDimetrodon, AnimalThrower)
 public:
  void Init(Vec3 startPos, float rotation) override;
  void Ride(bool startingAnimal) override;
  void GetAngry() override;
  void JumpOverride(float angle) override;
  void SetupRide() override {}
  void SetSail(bool fast);

  SailState sailState = SailState::slow;
  float sailAmount = 0, sailChangeRate = 2;  // 1: up; change a second
  // In the herd: seconds until the sail changes, and its pace.
  float galvorningSpeedTimer = 0;
  float galvorningSpeedFastMin = 0, galvorningSpeedFastMax = 0;
  float galvorningSpeedSlowMin = 0, galvorningSpeedSlowMax = 0;
  float galvorningSpeedModifierSlowRate = 1, galvorningSpeedModifierFastRate = 1.6f;
  Ref<SceneObject> landingCollider;  // makes it easier to land on, while it is slow

 protected:
  void OnCreate() override;
  void OnUpdate() override;
};

}  // namespace game
