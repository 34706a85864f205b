#pragma once
#include "engine/scene/SceneObject.h"
#include "game/Game.h"

namespace engine {
class Text;
}

namespace game {

// Tells in the shop what a purchase earns, and for how long.
class RechargeGiftTipsUI : public Component {
  COMPONENT(RechargeGiftTipsUI, Component)
 protected:
  void OnStart() override;

 private:
  void Refresh();
  Needed<SceneObject> panel;
  Needed<Text> tips, timer;
};

}  // namespace game
