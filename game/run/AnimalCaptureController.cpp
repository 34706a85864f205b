#include "game/run/AnimalCaptureController.h"

#include "engine/core/Log.h"
#include "engine/scene/World.h"
#include "game/run/SelfieCameraCuller.h"

namespace game {

FIELDS(AnimalCaptureController, selfieOffsetY, selfieOffsetX, selfieZoomOffset, cameraNode,
       tutorialArrows, orbitRotationScale, angleRotationScale, releaseRotationScale,
       rotationResistance, xRotationLimitStart, xRotationLimitEnd, xResistanceLimit,
       cameraMinHeightStart, cameraMinHeightEnd, zoomScale, minZPos, maxZPos, zoomCollisionOffset,
       defaultYRotation, yPosScale, yPosOffset)
HANDLERS(AnimalCaptureController, TakeSelfie, RenameButton, FinishCapture, FinishCaptureZoo)

void AnimalCaptureController::OnCreate() {
  for (SelfieCameraCuller* culler : World::FindAll<SelfieCameraCuller>(true))
    cullers.push_back(culler);
}

void AnimalCaptureController::TakeSelfie() { NotBuilt("AnimalCaptureController::TakeSelfie"); }
void AnimalCaptureController::RenameButton() { NotBuilt("AnimalCaptureController::RenameButton"); }
void AnimalCaptureController::FinishCapture() {
  NotBuilt("AnimalCaptureController::FinishCapture");
}
void AnimalCaptureController::FinishCaptureZoo() {
  NotBuilt("AnimalCaptureController::FinishCaptureZoo");
}
void AnimalCaptureController::Land(Animal*) { NotBuilt("AnimalCaptureController::Land"); }
void AnimalCaptureController::LeaveAnimal() { NotBuilt("AnimalCaptureController::LeaveAnimal"); }
void AnimalCaptureController::CancelCapturing() {
  NotBuilt("AnimalCaptureController::CancelCapturing");
}
bool AnimalCaptureController::supressWarningFlash() const { return false; }

void AnimalCaptureController::ForceSelfie() { NotBuilt("AnimalCaptureController::ForceSelfie"); }
void AnimalCaptureController::CaptureHighScorePicture() {
  NotBuilt("AnimalCaptureController::CaptureHighScorePicture");
}
bool AnimalCaptureController::HasRecentlyCapturedAnimals() const {
  NotBuilt("AnimalCaptureController::HasRecentlyCapturedAnimals");
  return {};
}

}  // namespace game
