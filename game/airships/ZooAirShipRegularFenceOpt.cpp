#include "game/airships/ZooAirShipRegularFenceOpt.h"

namespace game {

FIELDS(ZooAirShipRegularFenceOpt, fencePrefabs)

}  // namespace game
