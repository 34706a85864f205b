#pragma once
#include "engine/scene/SceneObject.h"
#include "game/screens/CountDownViewBase.h"

namespace game {

// The way to the daily gift in the zoo, with the time that is left of its week.
class DailyGiftButtonHomeUI : public CountDownViewBase {
  COMPONENT(DailyGiftButtonHomeUI, CountDownViewBase)
 public:
  void ShowPage();
  void UpdateView() override;

 private:
  Needed<SceneObject> icon, badgeIcon;  // of coins, of badges
};

}  // namespace game
