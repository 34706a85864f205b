#pragma once
#include "game/animals/AnimalPermanentBucker.h"

namespace game {

// Sprints and bucks by turns; once it is angry it only bucks.
class AnimalSemipermanentBucker : public AnimalPermanentBucker {
  COMPONENT(AnimalSemipermanentBucker, AnimalPermanentBucker)
 public:
  enum class SpringerState { running, bucking };

  void TurnOrBuck() override;
  void BuckFunction() override;
  float GetRunSpeedBeforeModifiers() override;
  void Init(Vec3 startPos, float rotation) override;
  void Ride(bool startingAnimal) override;

  float springerSprintLength = 0;      // seconds
  float springerRunSpeedModifier = 0;  // how much faster it sprints

 protected:
  float springerSprintCounter = 0;  // seconds

 private:
  void StartSprinting();
  SpringerState springerState = SpringerState::running;
};

}  // namespace game
