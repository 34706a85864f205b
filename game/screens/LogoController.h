#pragma once
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

// A title that only those see whose zoo is still empty.
class LogoController : public Component {
  COMPONENT(LogoController, Component)
 protected:
  void OnCreate() override;

 private:
  bool isHide = false;  // also in the editions that always show it
};

}  // namespace game
