#include "game/progression/ShipUpgradeTermReplace.h"

namespace game {

FIELDS(ShipUpgradeTermReplace)

}  // namespace game
