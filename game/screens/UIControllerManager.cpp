#include "game/screens/UIControllerManager.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(UIControllerManager)

void UIControllerManager::UpdateCurrentGetCoinText(int) {
  NotBuilt("UIControllerManager::UpdateCurrentGetCoinText");
}

}  // namespace game
