#pragma once
#include "game/Game.h"

namespace game {

// Beside a CanvasGroup: fades out while the guide speaks, whose words lie there.
class UnderWords : public Component {
  COMPONENT(UnderWords, Component)
 protected:
  void OnEnable() override { Fade(1); }
  void OnUpdate() override;

 private:
  void Fade(float step);  // part of the way
};

}  // namespace game
