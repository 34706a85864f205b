#include "game/zoo/HopManager.h"

namespace game {

FIELDS(HopManager, hop)

}  // namespace game
