#pragma once
#include "engine/ui/TouchArea.h"
#include "game/Game.h"

namespace game {

// Catches touches where nothing is drawn.
class EmptyGraphic : public TouchArea {
  COMPONENT(EmptyGraphic, TouchArea)
};

}  // namespace game
