#pragma once
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

// The game's 3D title in the player's language, where the lessons begin.
class LogoIntroController : public Component {
  COMPONENT(LogoIntroController, Component)
 protected:
  void OnCreate() override;
};

}  // namespace game
