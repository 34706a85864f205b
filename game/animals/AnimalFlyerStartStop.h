#pragma once
#include "game/animals/AnimalFlyer.h"

namespace game {

// In the herd it darts ahead, hovers, and darts on.
class AnimalFlyerStartStop : public AnimalFlyer {
  COMPONENT(AnimalFlyerStartStop, AnimalFlyer)
 public:
  enum class StartStopState { start, stop };

  // Seconds: at least and at most.
  float galvorningSpeedStartMin = 0, galvorningSpeedStartMax = 0;
  float galvorningSpeedStopMin = 0, galvorningSpeedStopMax = 0;
  float galvorningSpeedStopUpgradedMin = 0, galvorningSpeedStopUpgradedMax = 0;

 protected:
  void OnCreate() override;
  void OnUpdate() override;

 private:
  void Switch();
  StartStopState startStopState = StartStopState::start;
  float galvorningSpeedTimer = 0;
};

}  // namespace game
