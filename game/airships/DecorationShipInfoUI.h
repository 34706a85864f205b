#pragma once
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

// Tells what a decoration of the ship does.
class DecorationShipInfoUI : public Component {
  COMPONENT(DecorationShipInfoUI, Component)
 public:
  void Hide();
};

}  // namespace game
