#pragma once
#include "engine/scene/SceneObject.h"
#include "game/Game.h"

namespace game {

// Sells what the publisher's servers recommend to the player.
class AiSaleController : public Component {
  COMPONENT(AiSaleController, Component)
 public:
  bool IsCanPush();
  Routine OnZooTransition();
  void ResetPushCount();
};

}  // namespace game
