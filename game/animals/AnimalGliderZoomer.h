#pragma once
#include "game/animals/AnimalGlider.h"
#include "game/animals/Zooming.h"

namespace game {

// Glides at first, and gets faster and faster once it is angry.
class AnimalGliderZoomer : public AnimalGlider, public Zooming {
  COMPONENT(AnimalGliderZoomer, AnimalGlider)
 public:
  void Init(Vec3 startPos, float rotation) override;
  void Ride(bool startingAnimal) override;
  void GetAngry() override;
  float GetGlideWeight(float glideTimeTotalActual) override;
  virtual Routine AngryLoop();
};

}  // namespace game
