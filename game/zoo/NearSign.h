#pragma once
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

// A sign in the zoo that doesn't grow any more when the camera comes near, and waits until the
// player can act on it.
class NearSign : public Component {
  COMPONENT(NearSign, Component)
 protected:
  void OnLateUpdate() override;

 private:
  float largestAt = 0;  // metres from the camera
  float shown_ = 0;     // 0 to 1
};

}  // namespace game
