#include "game/customisation/BadgeManager.h"

#include "engine/core/Log.h"
namespace game {

FIELDS(BadgeManager)

void BadgeManager::EarnBadge(int, const std::string&) { NotBuilt("BadgeManager::EarnBadge"); }
void BadgeManager::ShowRewardUI(int, bool) { NotBuilt("BadgeManager::ShowRewardUI"); }

Routine BadgeManager::StartGameNotification() {
  engine::NotBuilt("BadgeManager::StartGameNotification");
  co_return;
}

}  // namespace game
