#include "game/ads_analytics/UXLOManager.h"

#include "engine/core/Log.h"

namespace game {

void UXLOManager::Init() { engine::NotBuilt("UXLOManager::Init"); }

}  // namespace game
