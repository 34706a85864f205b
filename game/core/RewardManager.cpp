#include "game/core/RewardManager.h"

namespace game {

FIELDS(RewardManager)

}  // namespace game
