#pragma once
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

// On the camera: effects that were asked for during a frame begin once it is drawn.
class CameraCalls : public Component {
  COMPONENT(CameraCalls, Component)
 protected:
  void OnRendered(Camera* camera) override;
};

}  // namespace game
