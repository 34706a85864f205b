#pragma once
#include "game/animals/Animal.h"

namespace game {

// Once it is angry it bucks and sprints by turns.
class AnimalSpringer : public Animal {
  COMPONENT(AnimalSpringer, Animal)
 public:
  enum class SpringerState { running, bucking };

  void TurnOrBuck() override;
  void BuckFunction() override;
  float GetRunSpeedBeforeModifiers() override;
  void Init(Vec3 startPos, float rotation) override;

  SpringerState springerState = SpringerState::bucking;
  float springerSprintLength = 0, springerSprintCounter = 0;  // seconds
  float springerBuckSpeedModifier = 0;                        // how much faster it bucks
};

}  // namespace game
