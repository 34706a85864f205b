#pragma once
#include "engine/scene/SceneObject.h"
#include "game/animals/GalvorneAI.h"

namespace game {

class EffectsEvent;

// Steers a boss of the challenge. He shows himself, runs ahead out of reach, and leaves trouble in
// the rider's way; only while he gets his breath back can one land on him. So he is met again and
// again, for as long as the run lasts.
class BossSteering : public GalvorneAI {
  COMPONENT(BossSteering, GalvorneAI)
 public:
  Vec3 CalculateTargetVector() override;

 protected:
  void OnEnable() override;
  void OnUpdate() override;

 private:
  void Arrive();
  void ComeAgain();
  void LeaveTrouble(float ahead);
  float Pace(float ahead);

  float runsFor = 6, restsFor = 4;     // seconds
  float farAhead = 36, nearAhead = 8;  // metres before the rider, running and resting
  float swing = 0, swingTime = 1.6f;   // metres a second to the sides, seconds there and back
  Ref<SceneObject> trouble;
  float troubleEvery = 20, troubleLasts = 6;  // metres, seconds
  Ref<EffectsEvent> arrival;

  bool arrived_ = false, ridden_ = false;
  double began_ = 0, measured_ = 0;  // game time
  float riderZ_ = 0, riderSpeed_ = 0, troubleZ_ = 0;
};

}  // namespace game
