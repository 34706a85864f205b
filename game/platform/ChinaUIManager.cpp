#include "game/platform/ChinaUIManager.h"

#include "engine/core/Log.h"
#include "game/screens/StartScreenManager.h"

namespace game {

FIELDS(ChinaUIManager)

void ChinaUIManager::backMainMenu(bool) { engine::NotBuilt("ChinaUIManager::backMainMenu"); }
void ChinaUIManager::AddStartScreen() { engine::NotBuilt("ChinaUIManager::AddStartScreen"); }
void ChinaUIManager::HideSubtitle() { engine::NotBuilt("ChinaUIManager::HideSubtitle"); }
void ChinaUIManager::ShowCredits() { engine::NotBuilt("ChinaUIManager::ShowCredits"); }

void ChinaUIManager::StartScreen(bool) {
  NotBuilt("ChinaUIManager::StartScreen");
  StartScreenManager::Instance()->StartGame();  // as its menu will
}

}  // namespace game
