#include "game/platform/AchievementManager.h"

#include "engine/core/Log.h"
namespace game {

FIELDS(AchievementManager)

void AchievementManager::OpenAchievement() {
  engine::NotBuilt("AchievementManager::OpenAchievement");
}

}  // namespace game
