#include "game/screens/GamePauseController.h"

#include "engine/app/Input.h"
#include "engine/core/Log.h"
#include "engine/scene/World.h"
#include "engine/ui/UiEvents.h"
#include "game/core/KaltoEventManager.h"
#include "game/core/sound/AudioGlobal.h"
#include "game/run/AnimalCaptureController.h"
#include "game/run/GM.h"
#include "game/run/Player.h"

namespace game {

FIELDS(GamePauseController)
HANDLERS(GamePauseController, OnResumePressed)

void GamePauseController::OnEnable() {
  AudioGlobal::StartQuestion();
  hold_ = TimeManager::Instance()->Hold();
  StartRoutine(TakeTouches());
}

// The rider's finger must not press what has come below it.
Routine GamePauseController::TakeTouches() {
  while (Input::touchCount() > 0) co_await NextFrame();
  UiEvents::SetEnabled(true);
}

void GamePauseController::OnResumePressed() {
  Log::Info("OnResumePressed");
  World::Destroy(object());
}

// During a ride all touches are the rider's, except while an animal's picture is taken.
static bool IsRiding() {
  if (!GM::InstanceExists() || GM::Instance()->gameState != GameState::Game) return false;
  if (AnimalCaptureController::Instance()->IsInPicture()) return false;
  const PlayerState rider = Player::Instance()->state;
  return rider == PlayerState::riding || rider == PlayerState::flying ||
         rider == PlayerState::landing;
}

void GamePauseController::OnDisable() {
  if (TimeManager::InstanceExists()) {  // else the whole scene goes
    TimeManager::Instance()->Release(hold_);
    AudioGlobal::StopQuestion();
  }
  UiEvents::SetEnabled(!IsRiding());
  KaltoEventManager::Instance()->PostNotify(KaltoEventKey::GAME_RESUME);
}

}  // namespace game
