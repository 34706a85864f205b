#include "game/missions/Mission.h"

#include "engine/core/Log.h"
namespace game {}  // namespace game
