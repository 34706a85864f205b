#pragma once
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

// The button on a VIP animal's card in the zoo: opens what that animal can do.
class AnimalPropertyHome : public Component {
  COMPONENT(AnimalPropertyHome, Component)
 public:
  void OpenPropertyDescribeUI();
};

}  // namespace game
