#pragma once
#include "game/animals/AnimalZoomer.h"

namespace game {

// Slides on its belly once it is angry, and hardly obeys any more.
class Penguin : public AnimalZoomer {
  COMPONENT(Penguin, AnimalZoomer)
 public:
  enum class PenguinState { idle, sliding };

  void TurnOrBuck() override;
  void Init(Vec3 startPos, float rotation) override;
  void GetAngry() override;

  PenguinState penguinState = PenguinState::idle;
  // The part of the steering that is left, at first and in the end, and how much goes in a second.
  float zoomingInitialTurningMultiplier = 1, zoomingMaxTurningMultiplier = 0.1f;
  float zoomingTurningMultiplierRate = 0.2f;

 private:
  float zoomingTurningMultiplier = 1;
};

}  // namespace game
