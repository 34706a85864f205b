#include "game/platform/ChinaStartMenuConroller.h"

namespace game {

FIELDS(ChinaStartMenuConroller)

}  // namespace game
