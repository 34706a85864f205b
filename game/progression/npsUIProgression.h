#pragma once
#include "engine/scene/SceneObject.h"
#include "game/Game.h"

namespace game {

// Shows the nodes that were reached and those to come.
class npsUIProgression : public Component {
  COMPONENT(npsUIProgression, Component)
 public:
  void Initialise();
  void Cleanup();
};

}  // namespace game
