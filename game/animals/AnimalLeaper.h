#pragma once
#include "game/animals/Animal.h"

namespace game {

NAMED_ENUM(LeapState, none, preparing, jumping, recovering)

// Jumps over obstacles by itself, as long as it is calm, and flattens what stands where it lands.
// Swallows its rider in the end.
class AnimalLeaper : public Animal {
  COMPONENT(AnimalLeaper, Animal)
 public:
  void UpdateAngerTimer() override;
  void EnterGoingWild() override;
  void MoveAnimal(float newSpeed) override;
  void CalculateCurrentAngle() override;
  void Init(Vec3 startPos, float rotation) override;
  void Ride(bool startingAnimal) override;
  void LeaveAnimal(bool crashed, bool playCrashAnim) override;
  void GetAngry() override;
  void DryOff(bool changeYPos) override;
  void EnterSpecialObstacle(Collider* other, bool changeYPos) override;
  virtual void LeapingCollision(Obstacle* obstacle);  // it comes up to one
  virtual Routine LeapRoutine();

  int leapStrength = 0;  // of the strongest obstacle that it jumps over
  Ref<Collider> leapCollider;
  // Seconds: it crouches, jumps, begins to land in that jump, and rests.
  float prepareTime = 0, jumpTime = 0, landTime = 0, recoveryTime = 0;
  float jumpHeight = 0;           // metres
  Curve jumpCurve;                // part of the height over part of the jump
  float jumpSpeedMultiplier = 0;  // how much faster it jumps without a rider
  Ref<EffectsEvent> landingShockwave;
  float shockwaveRadius = 0;
  LayerMask shockwaveMask;

 protected:
  virtual void SmashLanding();
  LeapState leapState = LeapState::none;

 private:
  bool OnGround() const {
    return leapState == LeapState::none || leapState == LeapState::recovering;
  }
  float jumpCounter = 0;  // seconds
};

}  // namespace game
