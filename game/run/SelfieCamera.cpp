#include "engine/core/Log.h"
#include "game/run/AnimalCaptureController.h"

namespace game {

void AnimalCaptureController::UpdateCaptureCamera() {
  NotBuilt("AnimalCaptureController::UpdateCaptureCamera");
}
void AnimalCaptureController::ResetCamera() { NotBuilt("AnimalCaptureController::ResetCamera"); }

}  // namespace game
