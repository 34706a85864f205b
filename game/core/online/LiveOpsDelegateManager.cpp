#include "game/core/online/LiveOpsDelegateManager.h"

#include "engine/core/Log.h"

namespace game {

void LiveOpsDelegateManager::Init() { engine::NotBuilt("LiveOpsDelegateManager::Init"); }

}  // namespace game
