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

}  // namespace game
