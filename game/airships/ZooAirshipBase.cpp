#include "game/airships/ZooAirshipBase.h"

#include "game/airships/ZooAirshipCannon.h"

namespace game {

FIELDS(ZooAirshipBase, cannonInstance, zooTarget)

}  // namespace game
