#pragma once
#include "engine/scene/SceneObject.h"
#include "game/Game.h"

namespace game {

// Lets the player choose the area of the next run.
class npsUIAreaSelection : public Component {
  COMPONENT(npsUIAreaSelection, Component)
 public:
  void Initialise();
  void Cleanup();
};

}  // namespace game
