#pragma once
#include "engine/scene/Component.h"
#include "game/store/PageTarget.h"

namespace game {

// A thing in the world that opens the shop when it is tapped.
class UIOpenShop : public Component {
  COMPONENT(UIOpenShop, Component)
 public:
  PageTarget target = PageTarget::Coins;

 protected:
  void OnPointerClick(PointerEvent& touch) override;
};

}  // namespace game
