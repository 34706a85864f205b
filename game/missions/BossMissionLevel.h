#pragma once
#include <memory>
#include <string>
#include <vector>

#include "game/course/ZoneDef.h"

namespace game {

class AnimalVariantMeta;

// A world as a boss mission plays it.
struct BossMissionLevel {
  std::string missionName;                      // for designers
  std::vector<std::shared_ptr<ZoneDef>> zones;  // none: the world's own
  Ref<LevelChunk> startChunkOverride;           // none: the world's own
  std::string startingAnimalVariantIdOverride;
  bool hasStartingAnimal = false;  // the herd keeps that animal ready

  AnimalVariantMeta* GetStartingAnimalOverride() const;  // null: none
};
RECORD(BossMissionLevel, missionName, zones, startChunkOverride, startingAnimalVariantIdOverride,
       hasStartingAnimal)

}  // namespace game
