#pragma once
#include "game/animals/AnimalZoomer.h"

namespace game {

// What wobblers share: they swing from side to side as they run, by the distance that they run.
class WobblingZoomer : public AnimalZoomer {
  COMPONENT(WobblingZoomer, AnimalZoomer)
 public:
  void TurnOrBuck() override;
  void CalculateCurrentAngle() override;
  void Init(Vec3 startPos, float rotation) override;
  virtual Routine WobbleLoop() = 0;

  float wobbleAngle = 0;             // degrees off their way, now
  float wobbleAccelerationRate = 0;  // degrees that the swing widens in a second
  float wobbleRate = 0;              // swings for each metre
  float wobbleMin = 0, wobbleMax = 0;

 protected:
  void Swing();
  float wobbleCounter = 0;  // degrees: where in the swing
  float wobbleMagnitude = 0;
};

}  // namespace game
