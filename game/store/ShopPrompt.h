#pragma once
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

// Not enough coins. It is made when it is needed and goes for good.
class ShopPrompt : public Component {
  COMPONENT(ShopPrompt, Component)
 public:
  void OnHidePromptClick();
};

}  // namespace game
