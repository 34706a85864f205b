#pragma once
#include "engine/scene/SceneObject.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Text.h"
#include "game/Game.h"

namespace game {

class MediumEventsData;
class MediumEventsRewardItemUI;

// A task: how far it is, what it brings, and that.
class MediumEventsMainItemUI : public Component {
  COMPONENT(MediumEventsMainItemUI, Component)
 public:
  void RefreshView(MediumEventsData& data);
  void OnGoClick();
  void OnRewardClick();

 private:
  Needed<SceneObject> buttonGo, buttonReward, buttonRewarded;
  Needed<Text> titleTxt, progressTxt;
  Needed<Slider> progress;
  Needed<Transform> rewardItemPanel;
  Needed<MediumEventsRewardItemUI> templateRewardItemUI;
  MediumEventsData* mediumEventsData = nullptr;
};

}  // namespace game
