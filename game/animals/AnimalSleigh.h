#pragma once
#include "game/animals/AnimalFollower.h"

namespace game {

// Stays behind its animal for good.
class AnimalSleigh : public AnimalFollower {
  COMPONENT(AnimalSleigh, AnimalFollower)
 public:
  void Init() override;
  bool ShouldDestroyOnSpawn() override { return false; }
};

}  // namespace game
