#pragma once
#include "engine/scene/SceneObject.h"
#include "game/Game.h"

namespace game {

class VipData;
class VipRewardUI;

// Opens and closes the VIP screens. They are made anew each time.
class VipUIController : public Component {
  COMPONENT(VipUIController, Component)
 public:
  void ShowMainUI();
  void HideMainUI();
  void ShowRewardUI(VipData& level);
  void HideRewardUI();

 private:
  Ref<SceneObject> vipMainUI;
  Ref<VipRewardUI> vipRewardUI;
};

}  // namespace game
