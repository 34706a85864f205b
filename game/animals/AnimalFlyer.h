#pragma once
#include "game/animals/Animal.h"

namespace game {

NAMED_ENUM(FlyingState, entering, waiting, leaving, idle, running)

// Flies. Free, it comes from behind, hovers ahead of the rider for a while and flies off, or sits
// and waits. Ridden and angry, it swoops up and down, faster and faster.
class AnimalFlyer : public Animal {
  COMPONENT(AnimalFlyer, Animal)
 public:
  void Init(Vec3 startPos, float rotation) override;
  void SpawnerPostInit() override;
  void Ride(bool startingAnimal) override;
  float GetFallOffset() override { return 2.5f; }
  void AlpinePillarCollision(Collider* other) override { CrashIntoPillar(other); }
  void SmashAnimal(Animal* otherAnimal, bool wasSmashedByPlayer) override;
  void LeaveAnimal(bool crashed, bool playCrashAnim) override;
  void DryOff(bool) override {}
  void ShockwaveKnockback(Vec3) override {}
  void ObstacleOnSmashed() override;
  void MoveToGround() override {}
  void StartFall(bool isLeftSide, bool fromCollision, bool isFrontEdge) override;
  Routine FallPunt(bool isLeft, bool) override { return TurnAwayFalling(isLeft); }
  void EnterSpecialObstacle(Collider*, bool) override {}
  using Animal::HandleEffectObstacle;
  void HandleEffectObstacle(Water*, EVENT_TYPE, bool) override {}
  bool IsFlyer() const override { return true; }

  FlyingState flyingState = FlyingState::entering;
  FlyingState startFlyState = FlyingState::entering;  // when it is spawned
  float startHeight = 0, cruiseHeight = 0;  // metres: when it comes, and when it has caught up
  float riddenHeight = 0;
  float leavingAscentSpeed = 0;  // metres a second
  float targetDistance = 0;      // metres ahead of the rider, within a jump, that it wants to reach
  float distanceStartBehind = 50;  // metres behind him at first
  float waitDuration = 0;          // seconds that it hovers there

  // ---- swoops, ridden and angry
  Curve regularSwoop;           // the part of the height over one swoop
  float bottomTimeRegular = 0;  // where in it the feet touch the ground, 0 to 1
  float oscilateMax = 0;        // swoops a second
  float oscilateAccel = 0, oscilateAccelUpgrade = 0;  // and how many more each second
  float heightMultiplierMinimum = 1;                  // they get lower down to this part
  float heightMultiplierDecayRate = 0, heightMultiplierDecayRateUpgrade = 0;  // a second

 protected:
  void OnUpdate() override;
  float oscilateT = 0;      // where in the swoop, 0 to 1
  float oscilateSpeed = 0;  // swoops a second

 private:
  void SinkToRide();
  void FallDown();
  void FlyFree();
  void CatchUp(float distance);
  void Swoop();
  void Pitch();
  bool IsOwl() const;
  float currentHeight = 2, previousHeight = 0;
  float waitTimer = 0;
  float crashFallSpeed = 0;
  bool hasSwooped = false;  // this swoop was heard
  float heightMultiplier = 1;
};

}  // namespace game
