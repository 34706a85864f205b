#include "game/screens/GamePauseController.h"

#include "engine/core/Log.h"
#include "engine/scene/World.h"
#include "engine/ui/UiEvents.h"
#include "game/core/KaltoEventManager.h"
#include "game/core/TimeManager.h"
#include "game/core/sound/AudioGlobal.h"

namespace game {

FIELDS(GamePauseController)
HANDLERS(GamePauseController, OnResumePressed)

void GamePauseController::OnCreate() {
  AudioGlobal::SwitchToPaused(0.01f);
  TimeManager::Instance()->Pause();
}

void GamePauseController::OnResumePressed() {
  Log::Info("OnResumePressed");
  World::Destroy(object());
}

void GamePauseController::OnDestroy() {
  if (TimeManager::InstanceExists()) {  // else the whole scene goes
    TimeManager::Instance()->Resume();
    AudioGlobal::SwitchToUnpaused(0.01f);
  }
  UiEvents::SetEnabled(true);
  KaltoEventManager::Instance()->PostNotify(KaltoEventKey::GAME_RESUME);
}

}  // namespace game
