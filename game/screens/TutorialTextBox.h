#pragma once
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

// The speech box of all guided moments.
class TutorialTextBox : public Component {
  COMPONENT(TutorialTextBox, Component)
};

}  // namespace game
