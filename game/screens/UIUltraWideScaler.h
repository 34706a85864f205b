#pragma once
#include "engine/ui/CanvasScaler.h"
#include "game/Game.h"

namespace game {

// On phones narrower than the design, lets the canvas follow the width instead of the height.
class UIUltraWideScaler : public Component {
  COMPONENT(UIUltraWideScaler, Component)
 public:
  void SetCanvasScale();

 protected:
  void OnCreate() override;
  void OnUpdate() override { SetCanvasScale(); }  // a window may change its shape

 private:
  Ref<CanvasScaler> canvasScaler;
};

}  // namespace game
