#include "game/platform/AchievementManager.h"

namespace game {

FIELDS(AchievementManager)

}  // namespace game
