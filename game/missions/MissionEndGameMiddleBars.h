#pragma once
#include "engine/scene/Component.h"
#include "game/missions/UIMissionView.h"

namespace game {

// Fills the missions' view of the results each time they are shown.
class MissionEndGameMiddleBars : public Component {
  COMPONENT(MissionEndGameMiddleBars, Component)
 protected:
  void OnEnable() override {
    if (uIMissionView) uIMissionView->RefreshUI();
  }

 private:
  Ref<UIMissionView> uIMissionView;
};

}  // namespace game
