#pragma once
#include "engine/core/Curve.h"
#include "engine/draw/Renderer.h"
#include "game/Game.h"

namespace game {

// Waves on a surface of water during a run. The materials are shared: all such water moves along.
class WaterMaterialAnimator : public Component {
  COMPONENT(WaterMaterialAnimator, Component)
 protected:
  void OnUpdate() override;

 private:
  Ref<Renderer> waterMat, waterMat1;
  float waveAnimDuration = 0;  // seconds, then it begins anew
  // Over its time. The first is how often the texture fits across, the second shifts it sideways.
  Curve waterMatOffsetX, waterMatTilingY, waterMat1OffsetX, waterMat1OffsetY;
  float t = 0;
};

}  // namespace game
