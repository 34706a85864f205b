#pragma once
#include <memory>
#include <vector>

#include "game/course/ZoneDef.h"
#include "game/events/SpecialEventBase.h"

namespace game {

class WorldMeta;

// A seasonal event with a course of its own.
class SpecialEventBaseWithZoneDef : public SpecialEventBase {
  COMPONENT(SpecialEventBaseWithZoneDef, SpecialEventBase)
 public:
  Ref<WorldMeta> targetWorld;  // where its runs take place
  Ref<LevelChunk> startingChunk;
  std::vector<std::shared_ptr<ZoneDef>> zoneDefs;
  bool isActive = false;  // its own world is being played
};

}  // namespace game
