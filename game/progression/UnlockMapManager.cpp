#include "game/progression/UnlockMapManager.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(UnlockMapManager)

void UnlockMapManager::OnUnlockMapClick() {
  engine::NotBuilt("UnlockMapManager::OnUnlockMapClick");
}

}  // namespace game
