#pragma once
#include "game/animals/AnimalZoomer.h"

namespace game {

// Rolls on once it is angry, and hardly obeys any more. With its special ability it flattens what
// it hits, and flings its rider clear.
class AnimalRoller : public AnimalZoomer {
  COMPONENT(AnimalRoller, AnimalZoomer)
 public:
  enum class RollerState { idle, sliding };

  void TurnOrBuck() override;
  void Init(Vec3 startPos, float rotation) override;
  void Ride(bool startingAnimal) override;
  void SmashAnimal(Animal* otherAnimal, bool wasSmashedByPlayer) override;
  void SmashObstacle(Obstacle* obstacle) override;
  void LeaveAnimal(bool crashed, bool playCrashAnim) override;
  void GetAngry() override;
  void StartFall(bool isLeftSide, bool fromCollision, bool isFrontEdge) override;

  // The part of the steering that is left, at first and in the end, and how much goes in a second.
  float zoomingInitialTurningMultiplier = 1;
  float zoomingMaxTurningMultiplier = 0.1f, zoomingMaxTurningMultiplierUpgraded = 0.2f;
  float zoomingTurningMultiplierRate = 0.2f, zoomingTurningMultiplierRateUpgraded = 0.1f;
  int dontCrashSmashStrength = 0;  // while it flattens things

 protected:
  void OnCreate() override;

 private:
  void StandUp();
  void ThrownOff();
  RollerState rollerState = RollerState::idle;
  float zoomingTurningMultiplier = 1;
  int defaultSmashStrength = 0;
};

}  // namespace game
