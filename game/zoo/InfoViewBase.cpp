#include "game/zoo/InfoViewBase.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(InfoViewBase)

}  // namespace game
