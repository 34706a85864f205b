#include "game/screens/UIUltraWideScaler.h"

#include "engine/app/Screen.h"
#include "engine/scene/SceneObject.h"
#include "game/core/Helper2D.h"

namespace game {

FIELDS(UIUltraWideScaler)

void UIUltraWideScaler::OnCreate() { canvasScaler = Get<CanvasScaler>(); }

void UIUltraWideScaler::SetCanvasScale() {
  const float aspect = static_cast<float>(Screen::width()) / static_cast<float>(Screen::height());
  canvasScaler->match = Clamp01(Helper2D::Map(aspect, 9.0f / 16, 6.0f / 13, 1, 0.25f));
}

}  // namespace game
