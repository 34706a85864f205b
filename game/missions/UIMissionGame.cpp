#include "game/missions/UIMissionGame.h"

#include "engine/scene/ObjectPool.h"
#include "game/core/sound/AudioGlobal.h"
#include "game/course/EffectsEvent.h"
#include "game/missions/UIMissionView.h"
#include "game/run/GM.h"
#include "game/screens/TutorialController.h"
#include "game/screens/UIController.h"

namespace game {

FIELDS(UIMissionGame, zooButton, gameView, gameReplay, missionList, missionProgressEffect,
       missionEffectSpawnTransform)
HANDLERS(UIMissionGame, UICallback_ReturnToZoo)

void UIMissionGame::Show(bool isPaused) {
  if (isShown) return;
  isShown = true;
  zooButton->SetActive(!isPaused &&
                       TutorialController::Instance()->activeState == eTutorialState::Inactive);
  gameView->SetActive(true);
  gameReplay->SetActive(!isPaused);
  if (missionList) missionList->RefreshUI();
}

void UIMissionGame::Hide() {
  if (!isShown) return;
  isShown = false;
  zooButton->SetActive(false);
  gameView->SetActive(false);
}

void UIMissionGame::OnGameTransition() {
  Hide();
  object()->SetActive(true);
}

void UIMissionGame::OnZooTransition() { object()->SetActive(false); }

void UIMissionGame::UICallback_ReturnToZoo() { GM::Instance()->TransitionGameToZoo({}); }

void UIMissionGame::FlashMissionProgress(int progress, int target) {
  if (missionProgressEffect && missionEffectSpawnTransform) {
    SceneObject* effect =
        ObjectPool::Spawn(missionProgressEffect.get(), missionEffectSpawnTransform->object());
    if (const auto burst = effect->Get<EffectsEvent>()) burst->TriggerEffect(nullptr);
  }
  StartRoutine(UIController::Instance()->FlashMissionProgressNumber(progress, target));
  AudioGlobal::FXMissionProgress(progress - 1);
}

}  // namespace game
