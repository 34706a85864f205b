#include "game/missions/UIMissionGame.h"

#include "game/missions/UIMissionView.h"
#include "game/screens/TutorialController.h"

namespace game {

FIELDS(UIMissionGame, zooButton, gameView, gameReplay, missionList, missionEffectSpawnTransform)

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

}  // namespace game
