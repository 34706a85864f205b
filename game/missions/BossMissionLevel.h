#pragma once
#include <memory>
#include <vector>

#include "game/course/ZoneDef.h"

namespace game {

// A world as a boss mission plays it.
struct BossMissionLevel {
  std::vector<std::shared_ptr<ZoneDef>> zones;  // none: the world's own
  Ref<LevelChunk> startChunkOverride;           // none: the world's own
};
RECORD(BossMissionLevel, zones, startChunkOverride)

}  // namespace game
