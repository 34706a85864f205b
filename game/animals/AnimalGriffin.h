#pragma once
#include "game/animals/AnimalPredator.h"

namespace game {

NAMED_ENUM(GriffinState, running, flying, diving, rising)

// A predator that takes off with its rider and dives at its prey.
class AnimalGriffin : public AnimalPredator {
  COMPONENT(AnimalGriffin, AnimalPredator)
 public:
  void Init(Vec3 startPos, float rotation) override;
  void Ride(bool startingAnimal) override;
  void LeaveAnimal(bool crashed, bool playCrashAnim) override;
  void DivingCollision();  // there is prey below it

  GriffinState griffinState = GriffinState::running;
  float flyHeight = 0, currentHeight = 0;   // metres
  float runTime = 0, runCounter = 0;        // seconds on the ground before it takes off
  float risingTime = 0, risingCounter = 0;  // seconds
  Curve risingCurve;                        // part of the height over part of that time
  float diveRate = 0;                       // metres a second
  Ref<Collider> diveCollider;

 protected:
  void OnUpdate() override;

 private:
  void Fly();
};

}  // namespace game
