#include "game/missions/npsMissionControllerRegular.h"

#include "engine/core/Log.h"

namespace game {

const Mission* npsMissionControllerRegular::GetRandomMission() {
  NotBuilt("npsMissionControllerRegular::GetRandomMission");
  return nullptr;
}

}  // namespace game
