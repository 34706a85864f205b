#include "game/airships/npsZooAirshipSpace.h"

#include "engine/core/Log.h"
namespace game {

FIELDS(npsZooAirshipSpace)

std::vector<WorldMeta*> npsZooAirshipSpace::GetAssignedWorlds() {
  engine::NotBuilt("npsZooAirshipSpace::GetAssignedWorlds");
  return {};
}

}  // namespace game
