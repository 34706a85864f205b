#pragma once
#include "engine/scene/SceneObject.h"
#include "game/Game.h"

namespace engine {
class Text;
class VerticalLayoutGroup;
}  // namespace engine

namespace game {

// Tells in the shop what a purchase would earn, and for how long.
class RechargeGiftTipsUI : public Component {
  COMPONENT(RechargeGiftTipsUI, Component)
 protected:
  void OnStart() override;

 private:
  void Refresh();
  Needed<SceneObject> panel;
  Needed<Text> tips, timer;
  // Their pages end above it while it is there. They themselves slide in and out.
  Needed<VerticalLayoutGroup> pages;
};

}  // namespace game
