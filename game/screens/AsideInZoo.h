#pragma once
#include "game/Game.h"

namespace game {

// Beside a CanvasGroup in the zoo: out of sight while an animal's card is open, or a page lies over
// the zoo. It fades, but what comes meanwhile is not seen at all.
class AsideInZoo : public Component {
  COMPONENT(AsideInZoo, Component)
 protected:
  void OnEnable() override { Fade(1); }
  void OnUpdate() override;

 private:
  void Fade(float step);  // part of the way
};

}  // namespace game
