#pragma once
#include "engine/ui/Text.h"
#include "game/Game.h"

namespace game {

// The zoo's button that leads to the bosses, with the time that they stay.
class SpecialBossHomeUI : public Component {
  COMPONENT(SpecialBossHomeUI, Component)
 public:
  void OnBossCliok();

 protected:
  void OnEnable() override { StartRoutine(CountDown()); }

 private:
  Routine CountDown();
  void RefreshCountDownText();
  Needed<Text> countDownTxt;
  float timeInterval = 1;  // seconds
};

}  // namespace game
