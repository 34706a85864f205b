#pragma once
#include "game/animals/Animal.h"

namespace game {

// Takes off when the rider lands on it, and comes down after a while.
class AnimalGlider : public Animal {
  COMPONENT(AnimalGlider, Animal)
 public:
  void Init(Vec3 startPos, float rotation) override;
  void Ride(bool startingAnimal) override;
  void LeaveAnimal(bool crashed, bool playCrashAnim) override;
  virtual float GetGlideWeight(float glideTimeTotalActual);  // how much it shows that it glides

  Curve glideCurve;                                      // the part of the height over the glide
  float glideTimeTotal = 0, glideTimeTotalUpgraded = 0;  // seconds
  float glidingHeight = 0;                               // metres

 protected:
  void OnUpdate() override;
  float glideTime = 0;
  bool gliding = false;
  float currentHeight = 0;

 private:
  float GlideLength() const;
  void Glide();
};

}  // namespace game
