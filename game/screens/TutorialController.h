#pragma once
#include <cmath>
#include <string>
#include <vector>

#include "engine/animation/Animator.h"
#include "engine/core/Names.h"
#include "engine/scene/SceneObject.h"
#include "engine/ui/Image.h"
#include "game/core/Singleton.h"
#include "game/core/TimeManager.h"
#include "game/screens/TutorialAnimalMeta.h"

namespace game {

class TutorialTextBox;

NAMED_ENUM(eTutorialState, Inactive, Active, CharacterSelect, Savannah)

// What the player learns, in this order.
NAMED_ENUM(eTutorialStage, STEP_PERSON_RUN, STEP_PERSON_JUMP, STEP_TARGET_HORSE, STEP_RIDE_HORSE,
           STEP_STEER_HORSE, STEP_JUMP_HORSE, STEP_TARGET_BUFF, STEP_RIDE_BUFF,
           STEP_HIDE_RIDE_CONTROLS, STEP_CAPTURE_BUFF, STEP_CAPTURE_ZEBRA, STEP_TUTORIAL_COMPLETE)

// Leads new players through their first runs: the choice of a rider, the lessons on a meadow of
// their own, and the savannah, where the second animal is tamed. How far they have come follows
// from the animals in their zoo. Each stage goes on as soon as the player has done what it asks
// for; the prompts below `tutorialRoot` follow by the trigger "advance".
class TutorialController : public Singleton<TutorialController> {
  COMPONENT(TutorialController, Singleton<TutorialController>)
 public:
  static bool IsComplete();
  eTutorialState State() const { return activeState; }
  eTutorialStage TutorialStage() const { return currentTutorialStage; }
  bool stopAnimal() const;  // the herd and the rider hold still

  void SetTutorialState(eTutorialState state);
  // An initial stage shows nothing and sets nothing off.
  void SetTutorialStage(eTutorialStage stage, bool initialState);
  void SetTrigger(const std::string& trigger);  // on all prompts
  void ResetTrigger(const std::string& trigger);

  // ---- the way through
  void SetupTutorial();  // the choice of a rider, or the savannah
  void UICallback_CharacterSelectFinished();
  void SetStartingCompletion(float t);  // the start meter, 0 to 1
  void ResetTutorialState();            // from the first stage on
  void CancelTutorial();                // the rider is down
  Routine RestartTutorialLevelCoroutine();
  void FinishCaptureTutorial();  // the first animal is tamed: on into the savannah
  void OnTutorialComplete();
  void Debug_SkipTutorial();  // starts the game again, with both animals

  eTutorialState activeState = eTutorialState::Inactive;
  eTutorialStage currentTutorialStage = eTutorialStage::STEP_PERSON_RUN;
  bool playerStanding = true;
  Ref<TutorialTextBox> tutorialTextBox;

 protected:
  void OnCreate() override;
  void OnUpdate() override;

 private:
  bool IsLearnt();  // the present stage; tells the services when it is
  // Whether the rider is near enough to jump onto it, and at most so many metres beside it.
  bool IsNear(const TutorialAnimalMeta& animal, float mostAside = INFINITY) const;
  void SetTimeScale(float scale);
  void SpawnSecondAnimal();
  void UnlockSavannah();  // with its first mission
  void BeginSavannah();
  void BeginCharacterSelect();
  void SpawnTutorialAnimals();
  Routine FirstTouchCoroutine();
  bool AskForTouch();

  TutorialAnimalMeta startMountMeta, animal1Meta, animal2Meta;
  Vec3 animal1SpawnPos{0};  // metres, on the course
  Vec3 animal2SpawnPos{0};  // metres from animal 1
  Ref<Image> startingRadialUI;
  Ref<SceneObject> tutorialRoot;
  std::vector<Ref<SceneObject>> hiddenInLessons;  // buttons that lead away
  TimeScaleRef tutorialTimeScale;
  std::vector<Ref<Animator>> tutorialAnimators;
  float jumpRangeX = 3, jumpRangeZ = 28;  // metres beside and ahead of the rider: time to jump
  float hideTutorialTimer = 0, hideTutorialTimerMax = 4;  // seconds that steering is shown
  float landingTimeScale = 1;  // of the game while the player is told to land
  bool isTouched_ = false;
};

}  // namespace game
