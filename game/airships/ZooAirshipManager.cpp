#include "game/airships/ZooAirshipManager.h"

namespace game {

FIELDS(ZooAirshipManager)

}  // namespace game
