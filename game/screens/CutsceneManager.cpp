#include "game/screens/CutsceneManager.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(CutsceneManager)

Routine CutsceneManager::RunHelicopterCutscene() {
  NotBuilt("CutsceneManager::RunHelicopterCutscene");
  co_return;
}
Routine CutsceneManager::RunShipTutorialCutscene() {
  NotBuilt("CutsceneManager::RunShipTutorialCutscene");
  co_return;
}

}  // namespace game
