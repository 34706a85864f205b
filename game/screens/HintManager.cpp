#include "game/screens/HintManager.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(HintManager)

std::string HintManager::GetHint(Text*) {
  NotBuilt("HintManager::GetHint");
  return {};
}

}  // namespace game
