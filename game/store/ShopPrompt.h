#pragma once
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

// Tells that the player has not enough coins. It is made anew each time.
class ShopPrompt : public Component {
  COMPONENT(ShopPrompt, Component)
 public:
  void OnHidePromptClick();
};

}  // namespace game
