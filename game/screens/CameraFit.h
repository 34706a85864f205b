#pragma once
#include "engine/core/Names.h"
#include "engine/draw/Camera.h"
#include "game/Game.h"

namespace game {

// Dynamic shows all of the main area and puts the room that is left beside it where the snap modes
// say.
NAMED_ENUM(CameraFitMode, FixedHeight, FixedWidth, Dynamic)
NAMED_ENUM(VecticalSnapMode, Top, Middle, Bottom)
NAMED_ENUM(HorizontalSnapMode, Left, Center, Right)

// Keeps a portrait area of 9:16 in the view of its camera on screens of any shape. When another
// component changes the camera's lens, that is the new design.
class CameraFit : public Component {
  COMPONENT(CameraFit, Component)
 public:
  static constexpr float mainAreaAspectRatio = 0.5625f;
  float screenAspect() const { return _aspectCamera->aspect(); }
  // The angle across the other side of a frame whose sides have that ratio.
  static float AngleConversionByRatio(float angle, float ratio);

  float verticalFOV() const { return _verticalFOV; }
  float horizontalFOV() const { return _horizontalFOV; }
  float verticalSize() const { return _verticalSize; }
  float horizontalSize() const { return _horizontalSize; }
  void SetVerticalFOV(float degrees);
  void SetHorizontalFOV(float degrees);
  void SetVerticalSize(float size);
  void SetHorizontalSize(float size);

  void ChangeViewForCamera();
  // Moves the picture by a part of its size, and stretches it to fill the rest.
  static Mat4 SetScissorRect(Rect rect, const Mat4& projection);

 protected:
  void OnCreate() override;
  void OnStart() override { ChangeViewForCamera(); }
  void OnUpdate() override;

 private:
  void ChangeViewForPerspectiveCamera();
  void ChangeViewForOrthographicCamera();
  void SetScissorRectForAllModes(float w, float h);

  CameraFitMode _adjustMode = CameraFitMode::FixedHeight;
  VecticalSnapMode _verticalSnapMode = VecticalSnapMode::Middle;
  HorizontalSnapMode _horizontalSnapMode = HorizontalSnapMode::Center;
  float _verticalFOV = 0, _horizontalFOV = 0;    // degrees
  float _verticalSize = 0, _horizontalSize = 0;  // half the height and half the width, in metres
  Ref<Camera> _aspectCamera;
  float _cameraPrevSize = 0, _cameraPrevFOV = 0;  // as last applied
  bool shifted_ = false;
};

}  // namespace game
