#include "game/events/SpecialEventBaseWithZoneDef.h"

#include "game/course/LevelChunk.h"
#include "game/run/WorldMeta.h"

namespace game {

FIELDS(SpecialEventBaseWithZoneDef, targetWorld, startingChunk, zoneDefs)

}  // namespace game
