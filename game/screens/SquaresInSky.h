#pragma once
#include "engine/scene/SceneObject.h"
#include "game/Game.h"

namespace engine {
class GridLayoutGroup;
}

namespace game {

// The squares at both edges of the zoo stand in two rows. Where both sides would meet, as on a
// narrow screen with many offers, the longer one takes one more, then the other, and so on.
class SquaresInSky : public Component {
  COMPONENT(SquaresInSky, Component)
 protected:
  void OnUpdate() override;

 private:
  // A grid stands in each, on the right as soon as there are offers.
  Needed<SceneObject> left, right;
};

}  // namespace game
