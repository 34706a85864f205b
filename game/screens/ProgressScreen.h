#pragma once
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

// How much of the game the player has seen.
class ProgressScreen : public Component {
  COMPONENT(ProgressScreen, Component)
 public:
  void UpdateProgress();
  bool firstVisit = true;
};

}  // namespace game
