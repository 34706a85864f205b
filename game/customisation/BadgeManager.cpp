#include "game/customisation/BadgeManager.h"

#include "engine/core/Log.h"
namespace game {

FIELDS(BadgeManager)

void BadgeManager::RewardByMapUnlock(Area, int) { NotBuilt("BadgeManager::RewardByMapUnlock"); }
void BadgeManager::EarnBadge(int, const std::string&) { NotBuilt("BadgeManager::EarnBadge"); }
void BadgeManager::ShowRewardUI(int, bool) { NotBuilt("BadgeManager::ShowRewardUI"); }

Routine BadgeManager::StartGameNotification() {
  engine::NotBuilt("BadgeManager::StartGameNotification");
  co_return;
}

int BadgeManager::MapUpdateRewardBadge() const {
  engine::NotBuilt("BadgeManager::MapUpdateRewardBadge");
  return {};
}

void BadgeManager::ShowBadgeNoticeMapUpdate() {
  engine::NotBuilt("BadgeManager::ShowBadgeNoticeMapUpdate");
}

bool BadgeManager::IsEnable() const {
  engine::NotBuilt("BadgeManager::IsEnable");
  return {};
}

bool BadgeManager::IsExclusive(const std::string&) const {
  NotBuilt("BadgeManager::IsExclusive");
  return {};
}

bool BadgeManager::IsTutorialComplete() const {
  engine::NotBuilt("BadgeManager::IsTutorialComplete");
  return {};
}

bool BadgeManager::BadgePay(int) {
  engine::NotBuilt("BadgeManager::BadgePay");
  return false;
}

}  // namespace game
