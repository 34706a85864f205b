#include "game/airships/npsZooAirshipRegular.h"

#include "engine/core/Log.h"
namespace game {

FIELDS(npsZooAirshipRegular)

std::vector<WorldMeta*> npsZooAirshipRegular::GetAssignedWorlds() {
  engine::NotBuilt("npsZooAirshipRegular::GetAssignedWorlds");
  return {};
}

}  // namespace game
