#include "game/customisation/LassoManager.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(LassoManager)

bool LassoManager::IsEnable() const {
  NotBuilt("LassoManager::IsEnable");
  return false;
}

}  // namespace game
