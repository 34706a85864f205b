#pragma once
#include "game/animals/Animal.h"

namespace game {

// Hugs the small animals that it runs into, once it has learnt to: each hug makes the ride longer,
// though less than the one before. Its rider gets the last hug.
class AnimalCuddler : public Animal {
  COMPONENT(AnimalCuddler, Animal)
 public:
  float GetRunSpeedBeforeModifiers() override;
  void EnterGoingWild() override;
  void MoveAnimal(float newSpeed) override;
  void Init(Vec3 startPos, float rotation) override;
  void Ride(bool startingAnimal) override;
  void AnimalCrash(Animal* otherAnimal) override;
  void GetAngry() override;

  // Seconds: what a hug brings, how much less each further one, and the most that this can come to.
  float energyBonus = 0, energyBonusDecay = 0, energyBonusDecayMax = 0;
  float energyBonusDecayTotal = 0;  // since it was spawned
  Curve speedDropOffCurve;          // its speed by the patience that is left, 0 to 1
  Ref<EffectsEvent> cuddlingPfx;
  float bumpCooldownTime = 0, bumpCooldown = 0;  // seconds between hugs

 protected:
  void OnUpdate() override;

 private:
  void Hug(Animal* other);
};

}  // namespace game
