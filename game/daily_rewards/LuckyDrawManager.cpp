#include "game/daily_rewards/LuckyDrawManager.h"

namespace game {

FIELDS(LuckyDrawManager)

}  // namespace game
