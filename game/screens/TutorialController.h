#pragma once
#include "engine/core/Names.h"
#include "game/core/Singleton.h"

namespace game {

class TutorialTextBox;

NAMED_ENUM(eTutorialState, Inactive, Active, CharacterSelect, Savannah)

// What the player learns, in this order.
NAMED_ENUM(eTutorialStage, STEP_PERSON_RUN, STEP_PERSON_JUMP, STEP_TARGET_HORSE, STEP_RIDE_HORSE,
           STEP_STEER_HORSE, STEP_JUMP_HORSE, STEP_TARGET_BUFF, STEP_RIDE_BUFF,
           STEP_HIDE_RIDE_CONTROLS, STEP_CAPTURE_BUFF, STEP_CAPTURE_ZEBRA, STEP_TUTORIAL_COMPLETE)

// Leads new players through their first runs.
class TutorialController : public Singleton<TutorialController> {
  COMPONENT(TutorialController, Singleton<TutorialController>)
 public:
  static bool IsComplete();  // learnt once, never again
  eTutorialState activeState = eTutorialState::Inactive;
  Ref<TutorialTextBox> tutorialTextBox;
  eTutorialStage currentTutorialStage = eTutorialStage::STEP_PERSON_RUN;
  bool playerStanding = true;
  bool stopAnimal() const;              // the herd and the rider hold still
  void SetStartingCompletion(float t);  // the start meter, 0 to 1
  void ResetTutorialState();
  void CancelTutorial();
  void SetTutorialState(eTutorialState state);
  void SetupTutorial();
  void FinishCaptureTutorial();  // the first animal is tamed: on into the savannah
  Routine RestartTutorialLevelCoroutine();
};

}  // namespace game
