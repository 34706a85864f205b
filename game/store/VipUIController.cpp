#include "game/store/VipUIController.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(VipUIController)

void VipUIController::ShowMainUI() { NotBuilt("VipUIController::ShowMainUI"); }

}  // namespace game
