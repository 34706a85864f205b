#include "game/platform/KaltoDelegateManager.h"

#include "engine/core/Log.h"

namespace game {

void KaltoDelegateManager::Init() { engine::NotBuilt("KaltoDelegateManager::Init"); }
bool KaltoDelegateManager::IsInitializeSuccess() {
  engine::NotBuilt("KaltoDelegateManager::IsInitializeSuccess");
  return true;
}

}  // namespace game
