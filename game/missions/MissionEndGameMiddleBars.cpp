#include "game/missions/MissionEndGameMiddleBars.h"

namespace game {

FIELDS(MissionEndGameMiddleBars, uIMissionView)

}  // namespace game
