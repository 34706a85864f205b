#include "game/offers/TraderManager.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(TraderManager)

void TraderManager::OnZooTransition() { NotBuilt("TraderManager::OnZooTransition"); }

}  // namespace game
