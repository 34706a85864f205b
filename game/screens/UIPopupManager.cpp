#include "game/screens/UIPopupManager.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(UIPopupManager)

void UIPopupManager::StopPopup() { NotBuilt("UIPopupManager::StopPopup"); }
void UIPopupManager::OnZooToGame() { NotBuilt("UIPopupManager::OnZooToGame"); }
void UIPopupManager::OnGameToZooTransition() { NotBuilt("UIPopupManager::OnGameToZooTransition"); }
void UIPopupManager::OnZooToZooTransition() { NotBuilt("UIPopupManager::OnZooToZooTransition"); }

}  // namespace game
