#include "game/platform/AchievementManager.h"

#include "engine/core/Log.h"
namespace game {

FIELDS(AchievementManager)

void AchievementManager::CheckAchievement(Achievement::Type, const AchievementCheckModel&) {
  NotBuilt("AchievementManager::CheckAchievement");
}
void AchievementManager::OpenAchievement() {
  engine::NotBuilt("AchievementManager::OpenAchievement");
}

}  // namespace game
