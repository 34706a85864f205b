#pragma once
#include "game/animals/AnimalThrower.h"

namespace game {

// Throws higher and farther, and only when it likes.
class AnimalAngryThrower : public AnimalThrower {
  COMPONENT(AnimalAngryThrower, AnimalThrower)
 public:
  void GetAngry() override;
  void JumpOverride(float) override {}
  void SetupRide() override {}
};

}  // namespace game
