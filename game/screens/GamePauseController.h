#pragma once
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

// On a panel that holds the game still for as long as it exists.
class GamePauseController : public Component {
  COMPONENT(GamePauseController, Component)
 public:
  void OnResumePressed();  // the panel goes

 protected:
  void OnCreate() override;
  void OnDestroy() override;
};

}  // namespace game
