#include "game/screens/UIUltraWideScaler.h"

#include "engine/draw/Camera.h"
#include "engine/scene/SceneObject.h"
#include "game/core/Helper2D.h"

namespace game {

FIELDS(UIUltraWideScaler)

void UIUltraWideScaler::OnCreate() { canvasScaler = Get<CanvasScaler>(); }

void UIUltraWideScaler::SetCanvasScale() {
  canvasScaler->match =
      Clamp01(Helper2D::Map(Camera::Main()->aspect(), 9.0f / 16, 6.0f / 13, 1, 0.25f));
}

}  // namespace game
