#pragma once
#include "game/Game.h"

namespace game {

// Beside a CanvasGroup: fades out, and takes no touch, while something else needs its place. When
// it is switched on meanwhile, it is not seen at all.
class StepsAside : public Component {
  COMPONENT(StepsAside, Component)
 protected:
  void OnEnable() override { Fade(1); }
  void OnUpdate() override;
  virtual bool IsAside() const { return false; }

 private:
  void Fade(float step);  // part of the way
};

}  // namespace game
