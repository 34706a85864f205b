#pragma once
#include "game/animals/AnimalWobbler.h"

namespace game {

// Ploughs through weaker animals. Smashed, it is too big to spin fast.
class AnimalHydra : public AnimalWobbler {
  COMPONENT(AnimalHydra, AnimalWobbler)
 public:
  void AnimalCrash(Animal* otherAnimal) override;

 protected:
  void OnCreate() override;
  int SmashedSpin() const override;
};

}  // namespace game
