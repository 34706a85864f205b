#pragma once
#include "engine/ui/InputField.h"
#include "game/Game.h"

namespace game {

// Moves and turns the camera against its place, by steps that one types.
class CameraDebugUI : public Component {
  COMPONENT(CameraDebugUI, Component)
 public:
  static void ShowCameraDebugUI();
  static void HideCameraDebugUI();
  void OnCloseClick() { HideCameraDebugUI(); }

  void OnUpMoveClick() { Move({0, 1, 0}); }
  void OnDownMoveClick() { Move({0, -1, 0}); }
  void OnRightMoveClick() { Move({1, 0, 0}); }
  void OnLeftMoveClick() { Move({-1, 0, 0}); }
  void OnFrontMoveClick() { Move({0, 0, 1}); }
  void OnBehindMoveClick() { Move({0, 0, -1}); }

  void OnUpRotateClick() { Rotate({-1, 0, 0}); }
  void OnDownRotateClick() { Rotate({1, 0, 0}); }
  void OnLeftRotateClick() { Rotate({0, -1, 0}); }
  void OnRightRotateClick() { Rotate({0, 1, 0}); }
  void OnLeftZRotateClick() { Rotate({0, 0, 1}); }
  void OnRightZRotateClick() { Rotate({0, 0, -1}); }
  void OnResetClick();

 protected:
  void OnCreate() override;

 private:
  void Move(Vec3 way);
  void Rotate(Vec3 way);

  Needed<InputField> moveEdit, rotateEdit;  // metres, degrees
  Ref<Transform> selfieOffsetX;             // what is moved
  inline static Ref<CameraDebugUI> sCameraDebugUI;
};

}  // namespace game
