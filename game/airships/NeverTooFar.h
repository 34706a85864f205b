#pragma once
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

// What hangs in the sky before the bow. Where a long ship leaves that beyond the camera's sight, it
// comes along with the camera.
class NeverTooFar : public Component {
  COMPONENT(NeverTooFar, Component)
 public:
  static constexpr int kOrder = 30;  // after the cameras

 protected:
  void OnLateUpdate() override;

 private:
  float distance = 0;  // metres ahead of the camera, at most
};

}  // namespace game
