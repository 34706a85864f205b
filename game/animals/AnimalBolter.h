#pragma once
#include "game/animals/AnimalZoomer.h"

namespace game {

// Angry, it bucks for a while, bolts for a while, and so on.
class AnimalBolter : public AnimalZoomer {
  COMPONENT(AnimalBolter, AnimalZoomer)
 public:
  enum class BolterState { running, bucking };

  void TurnOrBuck() override;
  void BuckFunction() override;
  void Init(Vec3 startPos, float rotation) override;

  float bolterSprintTime = 0;            // seconds
  float bolterBuckingZoomReduction = 0;  // zoom that it loses after a sprint

 protected:
  void OnCreate() override;
  float bolterSprintCounter = 0;
  float bolterBuckZoom = 0;  // kept while it bucks

 private:
  void Sprint();
  BolterState bolterState = BolterState::bucking;
};

}  // namespace game
