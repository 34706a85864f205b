#pragma once
#include "engine/scene/SceneObject.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Text.h"
#include "game/core/Singleton.h"

namespace game {

class AssetBundleMeta;

// Brings the game up behind a bar, step by step, and leads the player into the zoo: after a tap
// anywhere, or from the Chinese editions' own menu. Opened without the splash before it, as
// developers do with --scene GameScene, the game goes straight into the zoo.
class StartScreenManager : public Singleton<StartScreenManager> {
  COMPONENT(StartScreenManager, Singleton<StartScreenManager>)
 public:
  void StartGame();  // enters the zoo
  int status = 0;    // 1 once the player can begin

  void SetLoadingStepCount(int count);
  void TriggerLoadingStep();  // one more is done
  void ShowLoadingStep() { SetBarShown(true); }
  void HideLoadingStep() { SetBarShown(false); }

  Ref<SceneObject> splashBacking;  // hides the world from those who have yet to learn the game

 protected:
  void OnCreate() override;
  void OnStart() override;

 private:
  Routine StartSequence();
  Routine LoadZoo();
  void HandleAssetBundleTextures();
  Routine LoadAssetBundles();
  static Routine WaitForBundle(Ref<AssetBundleMeta> bundle);
  static void InitialiseBackwardsCompatibility();
  void LoadTipsInChina();
  void StartChina(Color transitionColor, bool tutorialComplete);
  Routine StartGlobal(bool tutorialComplete);
  bool AskForTouch();  // false: there is nothing to tap
  void FollowDeepLinks(bool tutorialComplete);
  void ReportStart();
  Wait StepDone();  // the bar shows it in the next frame
  void ShowSteps();
  void SetBarShown(bool shown);

  Ref<Transform> updateInfoRoot;  // the news of an update hang here
  Ref<Slider> loadingStepBar;
  Ref<Text> loadingStepText;
  int loadingStepIdx = 0, loadingStepCount = 0;
  bool isTouched_ = false;  // or a link has led into the game
};

}  // namespace game
