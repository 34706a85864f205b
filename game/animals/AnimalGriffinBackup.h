#pragma once
#include "game/animals/AnimalPredator.h"

namespace game {

// A griffin that only glides now and then.
class AnimalGriffinBackup : public AnimalPredator {
  COMPONENT(AnimalGriffinBackup, AnimalPredator)
 public:
  void Init(Vec3 startPos, float rotation) override;
  void Ride(bool startingAnimal) override;

  Curve glideCurve;                            // part of the height over part of the glide
  float glidingHeight = 0, currentHeight = 0;  // metres
  float glideTimeTotal = 0, glideTime = 0;     // seconds
  float runTimeTotal = 0, runTime = 0;         // seconds on the ground before a glide
  bool gliding = false;

 protected:
  void OnUpdate() override;

 private:
  void Glide();
};

}  // namespace game
