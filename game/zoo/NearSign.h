#pragma once
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

// A sign in the zoo that doesn't grow any more when the camera comes near.
class NearSign : public Component {
  COMPONENT(NearSign, Component)
 protected:
  void OnLateUpdate() override;

 private:
  float largestAt = 0;  // metres from the camera
};

}  // namespace game
