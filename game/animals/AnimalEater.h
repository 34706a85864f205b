#pragma once
#include "game/animals/Animal.h"

namespace game {

// Lives on what it meets. Each meal makes the ride longer, though less than the one before; until
// the next it gets slower.
class AnimalEater : public Animal {
  COMPONENT(AnimalEater, Animal)
 public:
  float GetRunSpeedBeforeModifiers() override;
  void MoveAnimal(float newSpeed) override;
  void Turn(float input) override;
  void Init(Vec3 startPos, float rotation) override;
  void Ride(bool startingAnimal) override;
  void LeaveAnimal(bool crashed, bool playCrashAnim) override;

  Ref<Animator> attackAnimator;  // of jaws that move on their own
  Ref<Collider> eatCollider;     // as far as it reaches for food; on while it is ridden and hungry
  // Seconds: what the first meal brings, how much less each further one, and the most that this can
  // come to, without upgrades. Late meals may cost time.
  float eatTimerBonus = 0, eatTimerBonusDecay = 0, eatTimerBonusDecayMax = 0;
  float eatTimerBonusDecayTotal = 0;    // since it was spawned
  float eatCooldown = 0, eatTimer = 0;  // seconds that it chews; it runs straight on meanwhile
  Curve speedDropOffCurve;              // its speed by the patience that is left, 0 to 1

 protected:
  void OnUpdate() override;
  float MealBonus(float rideLength) const;
  // With a lunge part of the way to it.
  void Bite(Vec3 food, float lerpValue, float rideLength);
  void Chew();
};

}  // namespace game
