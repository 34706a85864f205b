#include "game/screens/GamePauseController.h"

#include "engine/core/Log.h"
#include "engine/scene/World.h"
#include "engine/ui/UiEvents.h"
#include "game/core/KaltoEventManager.h"
#include "game/core/sound/AudioGlobal.h"
#include "game/run/AnimalCaptureController.h"
#include "game/run/GM.h"
#include "game/run/Player.h"
#include "game/screens/TutorialController.h"

namespace game {

FIELDS(GamePauseController)
HANDLERS(GamePauseController, OnResumePressed)

void GamePauseController::OnEnable() {
  AudioGlobal::SwitchToPaused(0.01f);
  hold_ = TimeManager::Instance()->Hold();
  StartRoutine(TakeTouches());
}

// Each frame, as a ride that only begins behind the panel wants all touches. The finger that rides
// may stay down while another one answers.
Routine GamePauseController::TakeTouches() {
  while (hold_) {
    UiEvents::SetEnabled(true);
    co_await NextFrame();
  }
}

void GamePauseController::OnResumePressed() {
  Log::Info("OnResumePressed");
  World::Destroy(object());
}

// During a ride all touches are the rider's, except while an animal's picture is taken and while a
// new player still chooses who rides.
static bool IsRiding() {
  if (!GM::InstanceExists() || GM::Instance()->gameState != GameState::Game) return false;
  if (AnimalCaptureController::Instance()->IsInPicture() ||
      TutorialController::Instance()->activeState == eTutorialState::CharacterSelect)
    return false;
  const auto player = Player::Instance();
  const PlayerState rider = player->state;
  return rider == PlayerState::riding || rider == PlayerState::flying ||
         rider == PlayerState::landing || player->landingStarted;
}

void GamePauseController::OnDisable() {
  if (TimeManager::InstanceExists()) {  // else the whole scene goes
    TimeManager::Instance()->Release(hold_);
    if (!TimeManager::Instance()->Paused()) AudioGlobal::SwitchToUnpaused(0.01f);
  }
  // Another question may still be there.
  const bool isLast = !TimeManager::InstanceExists() || !TimeManager::Instance()->IsHeld();
  UiEvents::SetEnabled(!isLast || !IsRiding());
  KaltoEventManager::Instance()->PostNotify(KaltoEventKey::GAME_RESUME);
}

}  // namespace game
