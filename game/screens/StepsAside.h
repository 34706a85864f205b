#pragma once
#include "game/Game.h"

namespace game {

// Beside a CanvasGroup: fades out, and takes no touch, while something else needs its place. When
// it is switched on meanwhile, it is not seen at all.
class StepsAside : public Component {
  COMPONENT(StepsAside, Component)
 public:
  void FinishFade() { Fade(1); }

 protected:
  void OnEnable() override { FinishFade(); }
  void OnUpdate() override;
  virtual bool IsAside() const { return false; }

 private:
  void Fade(float step);  // part of the way
};

}  // namespace game
