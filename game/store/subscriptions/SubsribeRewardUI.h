#pragma once
#include "engine/scene/SceneObject.h"
#include "game/Game.h"

namespace game {

class SubsribeRewardItemUI;
struct SubscribeModel;

// The page of one subscription: all that it brings, joined by plus signs.
class SubsribeRewardUI : public Component {
  COMPONENT(SubsribeRewardUI, Component)
 public:
  void Refresh(const SubscribeModel& newModel);
  void OnDescribeClick();  // more about it
  int selectIndex = 0;     // its place among the pages

 protected:
  void OnCreate() override;

 private:
  void RefreshInfoButton();
  Needed<SceneObject> rewardPanel;
  Needed<SubsribeRewardItemUI> rewardIcon;  // template
  Ref<SceneObject> videoButton;
  int columnCount = 3;
  const SubscribeModel* model = nullptr;
};

}  // namespace game
