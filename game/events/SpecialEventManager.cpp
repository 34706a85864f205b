#include "game/events/SpecialEventManager.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(SpecialEventManager)

void SpecialEventManager::CheckStartGameUIToShow() {
  if (activeEvent) NotBuilt("SpecialEventManager::CheckStartGameUIToShow");
}

}  // namespace game
