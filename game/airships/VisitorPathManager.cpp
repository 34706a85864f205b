#include "game/airships/VisitorPathManager.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(VisitorPathManager)

}  // namespace game
