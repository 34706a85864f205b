#include "game/airships/Punter.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(Punter)

}  // namespace game
