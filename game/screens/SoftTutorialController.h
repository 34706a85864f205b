#pragma once
#include "engine/core/Curve.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "game/Game.h"

namespace game {

// Reminds of the landing in the first jumps of a run: it flashes while somebody is in reach.
class SoftTutorialController : public Component {
  COMPONENT(SoftTutorialController, Component)
 protected:
  void OnUpdate() override;

 private:
  static bool IsDue();
  Needed<Image> image;
  Needed<Text> text;
  float flashT = 0;  // 0 to 1
  Curve scaleCurve;  // of the picture, over flashT
  Gradient colorPulse;
  float flashScale = 1;  // flashes a second
};

}  // namespace game
