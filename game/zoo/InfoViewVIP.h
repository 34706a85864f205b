#pragma once
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

// On the card of the VIP animals' home: the way to the VIP screen.
class InfoViewVIP : public Component {
  COMPONENT(InfoViewVIP, Component)
 public:
  void OnPress();
};

}  // namespace game
