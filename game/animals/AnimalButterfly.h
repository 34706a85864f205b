#pragma once
#include "game/animals/AnimalZoomer.h"

namespace game {

// A caterpillar that finds its wings when it has had enough, and flies on with its rider.
class AnimalButterfly : public AnimalZoomer {
  COMPONENT(AnimalButterfly, AnimalZoomer)
 public:
  enum class ButterflyState { caterpillar, transforming, butterfly, leaving };

  void Init(Vec3 startPos, float rotation) override;
  void Ride(bool startingAnimal) override;
  void LeaveAnimal(bool crashed, bool playCrashAnim) override;
  void GetAngry() override;

  float flyHeight = 0;                  // metres
  float risingTime = 0;                 // seconds that the change takes
  Curve risingCurve, risingCurveSpeed;  // over it: the part of the height, and of the speed
  float flyTime = 6, flyTimeUpgraded = 6;
  Curve flyCurve;                // over that time: the part of the height
  float animSpeedFlying = 1;     // passes of the flying clip in a second
  float leavingAscentSpeed = 0;  // metres a second

 protected:
  void OnCreate() override;
  void OnUpdate() override;
  float defaultRunSpeed = 0;

 private:
  void EnterLeavingState();
  void Change();
  void Fly();
  ButterflyState butterflyState = ButterflyState::caterpillar;
  float currentHeight = 0;
  float risingCounter = 0, flyCounter = 0;  // seconds
};

}  // namespace game
