#pragma once
#include "game/animals/Animal.h"
#include "game/animals/Zooming.h"

namespace game {

// Gets faster and faster once it is angry.
class AnimalZoomer : public Animal, public Zooming {
  COMPONENT(AnimalZoomer, Animal)
 public:
  void Init(Vec3 startPos, float rotation) override;
  void Ride(bool startingAnimal) override;
  void GetAngry() override;
  virtual Routine AngryLoop();
};

}  // namespace game
