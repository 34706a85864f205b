#include "game/debug/CameraDebugUI.h"

#include "engine/core/Numbers.h"
#include "engine/scene/World.h"
#include "game/debug/DebugOption.h"
#include "game/run/CameraController.h"
#include "game/screens/Hud.h"
#include "game/screens/UIController.h"

namespace game {

FIELDS(CameraDebugUI, moveEdit, rotateEdit)
HANDLERS(CameraDebugUI, OnCloseClick, OnUpMoveClick, OnDownMoveClick, OnRightMoveClick,
         OnLeftMoveClick, OnFrontMoveClick, OnBehindMoveClick, OnUpRotateClick, OnDownRotateClick,
         OnLeftRotateClick, OnRightRotateClick, OnLeftZRotateClick, OnRightZRotateClick,
         OnResetClick)

static constexpr const char* kStep = "1";

void CameraDebugUI::ShowCameraDebugUI() {
  if (!World::FindFirst<UIController>()) return;
  if (Hud::Panel(sCameraDebugUI, "CameraDebugUI")) sCameraDebugUI->object()->SetActive(true);
}
void CameraDebugUI::HideCameraDebugUI() {
  if (sCameraDebugUI) World::Destroy(sCameraDebugUI->object());
}

void CameraDebugUI::OnCreate() {
  selfieOffsetX =
      CameraController::Instance()->transform()->Find("CameraOrbit/SelfieOffsetY/SelfieOffsetX");
  moveEdit->SetText(kStep);
  rotateEdit->SetText(kStep);
}

// What the field says; 0 when that is no number.
static float StepOf(InputField& edit) {
  if (edit.text.empty()) edit.SetText(kStep);
  return Parse<float>(edit.text).value_or(0);
}
void CameraDebugUI::Move(Vec3 way) {
  selfieOffsetX->SetLocalPosition(selfieOffsetX->localPosition() + way * StepOf(*moveEdit));
}
void CameraDebugUI::Rotate(Vec3 way) {
  selfieOffsetX->SetLocalEulerAngles(selfieOffsetX->localEulerAngles() + way * StepOf(*rotateEdit));
}
void CameraDebugUI::OnResetClick() {
  selfieOffsetX->SetLocalPosition(Vec3(0));
  selfieOffsetX->SetLocalEulerAngles(Vec3(0));
}

}  // namespace game
