#pragma once
#include "engine/core/Callbacks.h"
#include "engine/ui/Text.h"
#include "game/Game.h"

namespace game {

// How long there will be bosses.
class SpecialBossCountDownUI : public Component {
  COMPONENT(SpecialBossCountDownUI, Component)
 public:
  Callbacks OnCountDownUpdate;  // what depends on that

 protected:
  void OnEnable() override { StartRoutine(CountDown()); }

 private:
  Routine CountDown();
  void RefreshRemindTime();
  Needed<Text> remindTimeText;
  float timeInterval = 1;  // seconds
};

}  // namespace game
