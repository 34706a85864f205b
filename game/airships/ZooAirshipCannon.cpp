#include "game/airships/ZooAirshipCannon.h"

namespace game {

FIELDS(ZooAirshipCannon, cannonLaunchParent)

}  // namespace game
