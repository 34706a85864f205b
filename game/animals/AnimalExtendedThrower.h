#pragma once
#include "game/animals/AnimalThrower.h"

namespace game {

// Throws higher and farther.
class AnimalExtendedThrower : public AnimalThrower {
  COMPONENT(AnimalExtendedThrower, AnimalThrower)
 public:
  void GetAngry() override { ThrowRider(defaultRunSpeed, true); }
};

}  // namespace game
