#pragma once
#include <vector>

#include "engine/scene/SceneObject.h"
#include "game/Game.h"

namespace game {

class LuckyDrawDescribeItemUI;

// All that the wheel can give.
class LuckyDrawDescribeUI : public Component {
  COMPONENT(LuckyDrawDescribeUI, Component)
 public:
  void ShowDrawRewardIntroducePanel();
  void HideDrawRewardIntroducePanel();
  void RefreshView();

 protected:
  void OnCreate() override;
  void OnStart() override { RefreshView(); }

 private:
  std::vector<Ref<LuckyDrawDescribeItemUI>> luckyDrawDescribeItemUIs;
};

}  // namespace game
