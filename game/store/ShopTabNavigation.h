#pragma once
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

// The arrows that leaf through the shop's pages.
class ShopTabNavigation : public Component {
  COMPONENT(ShopTabNavigation, Component)
 public:
  void OnLeftClick();
  void OnRightClick();
};

}  // namespace game
