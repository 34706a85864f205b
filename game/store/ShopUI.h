#pragma once
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

// The store's screen.
class ShopUI : public Component {
  COMPONENT(ShopUI, Component)
 public:
  void HideShop();
};

}  // namespace game
