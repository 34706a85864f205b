#include "game/course/WorldLightController.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(WorldLightController)

void WorldLightController::SwitchLights(int) { NotBuilt("WorldLightController::SwitchLights"); }

}  // namespace game
