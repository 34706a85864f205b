#pragma once
#include "engine/scene/RectTransform.h"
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
  Needed<RectTransform> pages;  // end above it while it is there
  Vec2 pagesCorner_{0};         // their lower left one without it
};

}  // namespace game
