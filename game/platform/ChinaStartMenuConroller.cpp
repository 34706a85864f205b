#include "game/platform/ChinaStartMenuConroller.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(ChinaStartMenuConroller)

}  // namespace game
