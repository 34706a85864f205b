#pragma once
#include "game/animals/Animal.h"

namespace game {

// Crouches when the rider lands on it, then charges through whatever is weaker.
class AnimalCharger : public Animal {
  COMPONENT(AnimalCharger, Animal)
 public:
  void CalculateCurrentAngle() override;
  void Turn(float input) override;
  void ObstacleCrash(Obstacle* obstacle, bool immuneToWalls) override;
  Routine LandingBoost() override;

  Ref<EffectsEvent> chargeEffect, chargeTrailEffect;                  // before it and behind it
  bool alwaysCharge = false;                                          // without having learnt it
  float chargeDuration = 0.5f, chargeDurationBonus = 0;               // seconds
  float maxSpeedBoost = 30, chargeSpeedBonus = 0, minSpeedBoost = 0;  // metres a second
  float gracePeriod = 0.3f;         // seconds after the charge that it keeps its strength
  float anticpationLength = 0.12f;  // seconds of the crouch; nobody steers it meanwhile
  bool anticipatingCharge = false;

 private:
  struct Strength;
  Routine Charge(float length);
};

}  // namespace game
