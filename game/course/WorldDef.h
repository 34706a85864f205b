#pragma once
#include <memory>
#include <string>
#include <vector>

#include "engine/scene/Component.h"
#include "engine/scene/Routine.h"
#include "game/course/ZoneDef.h"

namespace game {

class Obstacle;
class WorldMeta;
struct BossMissionLevel;

// A world as a run plays it: its zones, chunks and walls. See Worlds/FORMAT.md in the assets.
class WorldDef : public Component {
  COMPONENT(WorldDef, Component)
 public:
  WorldDef();
  ~WorldDef() override;

  std::vector<Ref<SceneObject>> PrefabsToPool;
  Ref<LevelChunk> startingChunk;
  Ref<SceneObject> selfieEnvironment;  // backdrop of photos
  std::vector<std::shared_ptr<ZoneDef>> zoneDefs;
  std::vector<BossMissionLevel> bossMissionLevels;

  // Tiles of the left wall, 16 m long; mirrored they make the right one. By the metres that the
  // edge moves outwards.
  std::vector<Ref<Obstacle>> sideObstacleStraight, sideObstacleWiden2, sideObstacleWiden4,
      sideObstacleNarrow2, sideObstacleNarrow4, sideObstacleStraightLow, sideObstacleWiden2Low,
      sideObstacleWiden4Low, sideObstacleNarrow2Low, sideObstacleNarrow4Low, sideObstacleLoToHi,
      sideObstacleHiToLo;

  Ref<WorldMeta> worldMeta;
  // What the coming run uses: the world's own, or those of an event or a boss.
  std::vector<std::shared_ptr<ZoneDef>> activeZones;
  Ref<LevelChunk> activeStartingChunk;

  // Merges a few chunks a frame.
  Routine Init(std::vector<std::shared_ptr<ZoneDef>> zones, Ref<LevelChunk> startChunk);
  LevelChunk* GetChunkFromArray(const LevelChunk* chunk) const;  // the world's own copy
  virtual void OnWorldLoaded(bool /*retry*/) {}
  virtual void OnChunkSpawned(SceneObject* /*chunk*/) {}  // also for filler sections

 protected:
  void OnDestroy() override;

 private:
  void AddChunk(const LevelChunk* chunk);
  void CombineChunk(const LevelChunk* chunk, const ZoneDef* zone, int poolCount);
  void SpawnGreebles(float startZPos, float length, Transform* greebleParent, const ZoneDef& zone);
  void CreateColorDicts();

  std::vector<Ref<LevelChunk>> chunkArray;  // copies that rest here, named like their originals
  std::vector<Ref<Obstacle>> leftEdges_, rightEdges_;  // of the chunk that is being merged
};

}  // namespace game
