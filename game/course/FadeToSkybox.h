#pragma once
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

// On a camera: what is far away fades into the sky behind it, so that nothing is seen to appear
// out of nowhere. Under a plain sky the fog stays as it is.
class FadeToSkybox : public Component {
  COMPONENT(FadeToSkybox, Component)
 protected:
  void OnLateUpdate() override;
  void OnDisable() override;

 private:
  bool useRadialDistance = false;
  float startDistance = 0;  // metres
};

}  // namespace game
