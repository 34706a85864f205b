#include "game/course/WaterMaterialAnimator.h"

#include "engine/core/Clock.h"
#include "game/run/GM.h"

namespace game {

FIELDS(WaterMaterialAnimator, waterMat, waterMat1, waveAnimDuration, waterMatOffsetX,
       waterMatTilingY, waterMat1OffsetX, waterMat1OffsetY)

// How a material's texture lies on it: its scale, then its offset.
static Vec4& Tiling(const Ref<Renderer>& renderer) {
  return renderer->sharedMaterials()
      .at(0)
      ->values.try_emplace("_MainTex_ST", 1, 1, 0, 0)
      .first->second;
}

void WaterMaterialAnimator::OnUpdate() {
  if (GM::Instance()->gameState != GameState::Game) return;
  Tiling(waterMat) = {1, waterMatOffsetX.Evaluate(t), waterMatTilingY.Evaluate(t), 0};
  Vec4& second = Tiling(waterMat1);
  second.z = waterMat1OffsetX.Evaluate(t);
  second.w = waterMat1OffsetY.Evaluate(t);
  t += Clock::dt();
  if (t > waveAnimDuration) t = 0;
}

}  // namespace game
