#include "game/missions/MissionBar.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(MissionBar)

}  // namespace game
