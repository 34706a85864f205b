#pragma once
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

// Shows what went wrong as the phone's own messages.
class ErrorDialogController : public Component {
  COMPONENT(ErrorDialogController, Component)
};

}  // namespace game
