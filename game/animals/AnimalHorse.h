#pragma once
#include "game/animals/Animal.h"

namespace game {

// Gallops faster when it is angry, once it has learnt to.
class AnimalHorse : public Animal {
  COMPONENT(AnimalHorse, Animal)
 public:
  float GetRunSpeedBeforeModifiers() override;

  float angryRunSpeedModifierUpgrade = 0;  // in place of angryRunSpeedModifier
};

}  // namespace game
