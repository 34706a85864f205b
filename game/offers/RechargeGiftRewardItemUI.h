#pragma once
#include "engine/scene/SceneObject.h"
#include "game/Game.h"

namespace engine {
class Text;
}

namespace game {

class GoodsPicture;
class RechargeGiftRewardInfo;

// A line of such a gift, and the window that shows one thing of it larger.
class RechargeGiftRewardItemUI : public Component {
  COMPONENT(RechargeGiftRewardItemUI, Component)
 public:
  void RefreshView(RechargeGiftRewardInfo& gift);
  void ShowDetails();

 private:
  RechargeGiftRewardInfo* gift_ = nullptr;  // of the manager's table
  Needed<GoodsPicture> picture;
  Needed<Text> text;
  Ref<SceneObject> info;  // asks for more; the window itself has none
};

}  // namespace game
