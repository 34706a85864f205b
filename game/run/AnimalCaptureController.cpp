#include "game/run/AnimalCaptureController.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(AnimalCaptureController)
HANDLERS(AnimalCaptureController, TakeSelfie, RenameButton, FinishCapture, FinishCaptureZoo)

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

}  // namespace game
