#include "game/core/AutoTuneManager.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(AutoTuneManager)

void AutoTuneManager::BeginGamePlaying(Area) { NotBuilt("AutoTuneManager::BeginGamePlaying"); }

}  // namespace game
