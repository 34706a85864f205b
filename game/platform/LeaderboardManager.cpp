#include "game/platform/LeaderboardManager.h"

namespace game {

FIELDS(LeaderboardManager)

}  // namespace game
