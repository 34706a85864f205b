#pragma once
#include "engine/scene/Component.h"
#include "game/Game.h"
#include "game/core/TimeManager.h"

namespace game {

// On a panel that holds the game still for as long as it is open. It ends only its own pause: the
// player's stays.
class GamePauseController : public Component {
  COMPONENT(GamePauseController, Component)
 public:
  void OnResumePressed();  // the panel goes

 protected:
  void OnEnable() override;
  void OnDisable() override;

 private:
  Routine TakeTouches();

  TimeScaleRef hold_;
};

}  // namespace game
