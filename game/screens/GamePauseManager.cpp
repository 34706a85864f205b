#include "game/screens/GamePauseManager.h"

#include "game/core/KaltoEventManager.h"
#include "game/core/TimeManager.h"
#include "game/run/GM.h"
#include "game/run/Player.h"
#include "game/screens/TutorialController.h"
#include "game/store/PromotionIAPManager.h"
#include "game/zoo/KaltoDataManager.h"

namespace game {

FIELDS(GamePauseManager)

void GamePauseManager::OnCreate() {
  KaltoEventManager* events = KaltoEventManager::Instance();
  events->Register(KaltoEventKey::GAME_PUASE, this, &GamePauseManager::ShowGamePause);
  events->Register(KaltoEventKey::GAME_RESUME, this, &GamePauseManager::HideGamePause);
}

void GamePauseManager::ShowGamePause() {
  const auto gm = GM::Instance();
  if (gm->gameState != GameState::Game || mIsShowPause || mIsInTech ||
      TimeManager::Instance()->Paused() ||
      TutorialController::Instance()->activeState == eTutorialState::CharacterSelect)
    return;
  const PlayerState rider = Player::Instance()->state;
  if (rider == PlayerState::crashed || rider == PlayerState::UI ||
      rider == PlayerState::waitingForStart)
    return;
  gm->Pause();
  mIsShowPause = gm->gameState == GameState::Paused;  // on the way home it does not pause
}

void GamePauseManager::OnFocus(bool focused) {
  if (!focused) return;
  const GameState state = GM::Instance()->gameState;
  if (state == GameState::Game)
    KaltoEventManager::Instance()->PostNotify(KaltoEventKey::GAME_PUASE);
  else if (state == GameState::Zoo && KaltoDataManager::Instance()->IsFinishGuideOpenBusiness())
    PromotionIAPManager::Instance()->GetPromotionProduct();
}

}  // namespace game
