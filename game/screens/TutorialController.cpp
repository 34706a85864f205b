#include "game/screens/TutorialController.h"

#include "engine/core/Log.h"
#include "game/screens/TutorialTextBox.h"

namespace game {

FIELDS(TutorialController, tutorialTextBox)

bool TutorialController::stopAnimal() const {
  return (activeState == eTutorialState::Savannah &&
          currentTutorialStage > eTutorialStage::STEP_CAPTURE_ZEBRA) ||
         (activeState == eTutorialState::Active &&
          currentTutorialStage > eTutorialStage::STEP_CAPTURE_BUFF);
}
void TutorialController::SetStartingCompletion(float) {
  NotBuilt("TutorialController::SetStartingCompletion");
}
void TutorialController::ResetTutorialState() {
  NotBuilt("TutorialController::ResetTutorialState");
}
void TutorialController::CancelTutorial() { NotBuilt("TutorialController::CancelTutorial"); }

void TutorialController::SetTutorialState(eTutorialState) {
  NotBuilt("TutorialController::SetTutorialState");
}
void TutorialController::SetupTutorial() { NotBuilt("TutorialController::SetupTutorial"); }
void TutorialController::FinishCaptureTutorial() {
  NotBuilt("TutorialController::FinishCaptureTutorial");
}
Routine TutorialController::RestartTutorialLevelCoroutine() {
  NotBuilt("TutorialController::RestartTutorialLevelCoroutine");
  co_return;
}

bool TutorialController::IsComplete() {
  NotBuilt("TutorialController::IsComplete");
  return true;
}

}  // namespace game
