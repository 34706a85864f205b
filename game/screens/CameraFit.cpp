#include "game/screens/CameraFit.h"

#include <algorithm>
#include <cmath>
#include <glm/gtc/matrix_transform.hpp>

#include "engine/scene/SceneObject.h"

namespace game {

FIELDS(CameraFit, _adjustMode, _verticalSnapMode, _horizontalSnapMode, _verticalFOV, _horizontalFOV,
       _verticalSize, _horizontalSize)

static constexpr float kFlat = CameraFit::mainAreaAspectRatio, kSteep = 1 / kFlat;
static constexpr float kLeast = 1, kMost = 179;  // degrees of a lens

float CameraFit::AngleConversionByRatio(float angle, float ratio) {
  return 2 * std::atan(std::tan(angle * kDegToRad / 2) * ratio) / kDegToRad;
}

void CameraFit::OnCreate() { _aspectCamera = Get<Camera>(); }

void CameraFit::OnUpdate() {
  const float a = screenAspect() / mainAreaAspectRatio;
  if (_aspectCamera->orthographic) {
    const float size = _aspectCamera->orthographicSize;
    if (size != _cameraPrevSize)
      SetVerticalSize(_cameraPrevSize == _verticalSize ? size : size * a);
  } else {
    const float angle = _aspectCamera->fieldOfView;
    if (angle != _cameraPrevFOV)
      SetVerticalFOV(_cameraPrevFOV == _verticalFOV ? angle : AngleConversionByRatio(angle, a));
  }
  ChangeViewForCamera();
}

void CameraFit::ChangeViewForCamera() {
  if (_aspectCamera->orthographic)
    ChangeViewForOrthographicCamera();
  else
    ChangeViewForPerspectiveCamera();
}

void CameraFit::ChangeViewForPerspectiveCamera() {
  const float a = screenAspect();
  float& angle = _aspectCamera->fieldOfView;
  if (_adjustMode == CameraFitMode::FixedHeight) {
    angle = _verticalFOV;
  } else if (_adjustMode == CameraFitMode::FixedWidth) {
    angle = AngleConversionByRatio(_horizontalFOV, 1 / a);
  } else {
    const float w = std::min(1.0f, a / mainAreaAspectRatio);
    angle = AngleConversionByRatio(_verticalFOV, 1 / w);
    SetScissorRectForAllModes(w, std::min(1.0f, mainAreaAspectRatio / a));
  }
  _cameraPrevFOV = angle;
}

void CameraFit::ChangeViewForOrthographicCamera() {
  const float a = screenAspect();
  float& size = _aspectCamera->orthographicSize;
  if (_adjustMode == CameraFitMode::FixedHeight) {
    size = _verticalSize;
  } else if (_adjustMode == CameraFitMode::FixedWidth) {
    size = _horizontalSize / a;
  } else {
    size = std::max(_verticalSize, _horizontalSize / a);
    SetScissorRectForAllModes(std::min(1.0f, a / mainAreaAspectRatio),
                              std::min(1.0f, mainAreaAspectRatio / a));
  }
  _cameraPrevSize = size;
}

void CameraFit::SetScissorRectForAllModes(float w, float h) {
  Vec2 move(0);
  if (w < 1 && _verticalSnapMode != VecticalSnapMode::Middle)
    move.y = (w - 1) / (_verticalSnapMode == VecticalSnapMode::Top ? 2.0f : -2.0f);
  if (h < 1 && _horizontalSnapMode != HorizontalSnapMode::Center)
    move.x = (h - 1) / (_horizontalSnapMode == HorizontalSnapMode::Right ? 2.0f : -2.0f);
  // On a screen that fits, the projection stays as another component may have set it.
  if (w < 1 || h < 1 || shifted_) _aspectCamera->ResetProjection();
  shifted_ = move != Vec2(0);
  if (shifted_)
    _aspectCamera->SetProjection(
        SetScissorRect({move.x, move.y, 1, 1}, _aspectCamera->Projection()));
}

Mat4 CameraFit::SetScissorRect(Rect rect, const Mat4& projection) {
  const Vec3 scale(1 / rect.width, 1 / rect.height, 1);
  const Vec3 away(-2 * rect.x * scale.x, -2 * rect.y * scale.y, 0);
  return glm::translate(Mat4(1), away) *
         glm::scale(glm::translate(Mat4(1), scale - Vec3(1)), scale) * projection;
}

// Both angles of a frame, held within what a lens can do.
static void HoldPair(float& first, float& second, float toSecond) {
  first = std::clamp(first, kLeast, kMost);
  second = CameraFit::AngleConversionByRatio(first, toSecond);
  const float held = std::clamp(second, kLeast, kMost);
  if (held == second) return;
  second = held;
  first = CameraFit::AngleConversionByRatio(second, 1 / toSecond);
}

void CameraFit::SetVerticalFOV(float degrees) {
  _verticalFOV = std::clamp(degrees, kLeast, kMost);
  if (_adjustMode == CameraFitMode::Dynamic) HoldPair(_verticalFOV, _horizontalFOV, kFlat);
  ChangeViewForPerspectiveCamera();
}

void CameraFit::SetHorizontalFOV(float degrees) {
  _horizontalFOV = std::clamp(degrees, kLeast, kMost);
  if (_adjustMode == CameraFitMode::Dynamic) HoldPair(_horizontalFOV, _verticalFOV, kSteep);
  ChangeViewForPerspectiveCamera();
}

void CameraFit::SetVerticalSize(float size) {
  if (size == 0) return;
  _verticalSize = size;
  if (_adjustMode == CameraFitMode::Dynamic) _horizontalSize = size * kFlat;
  ChangeViewForOrthographicCamera();
}

void CameraFit::SetHorizontalSize(float size) {
  if (size == 0) return;
  _horizontalSize = size;
  if (_adjustMode == CameraFitMode::Dynamic) _verticalSize = size * kSteep;
  ChangeViewForOrthographicCamera();
}

}  // namespace game
