#pragma once
#include <memory>
#include <vector>

#include "engine/scene/Routine.h"
#include "game/airships/ZooAirshipType.h"
#include "game/core/Singleton.h"
#include "game/core/save/PersistentValue.h"
#include "game/course/PathState.h"
#include "game/course/WorldDef.h"
#include "game/progression/ShipLevelUpgrade.h"
#include "game/run/ActiveWorldState.h"

namespace game {

class LevelChunk;

// Lays the course ahead of the rider, along z: chunk after chunk of the current zone, with filler
// sections where their edges do not meet; what lies behind is taken away and used again. Also loads
// the worlds, and keeps what the player has reached in each.
//
//   LevelSpawner.cpp        frame by frame: the next chunk, zones, what is known of the way
//   LevelSpawnerFiller.cpp  the sections between chunks whose edges do not meet
//   LevelSpawnerWorlds.cpp  loading a world for a run, packing it up, what is known of each
class LevelSpawner : public Singleton<LevelSpawner> {
  COMPONENT(LevelSpawner, Singleton<LevelSpawner>)
 public:
  Ref<WorldDef> currentWorld;
  int currentZone = 0;                    // the one being built, of the world's active zones
  std::vector<CloudInt> bestDistances;    // by world; of a run, head start included
  int distanceToBeat = 0;                 // the best in this world as the run began
  std::vector<CloudInt> missionsInWorld;  // completed

  // ---- worlds
  // Takes some frames, for which the loading screen covers all. On a retry the world, its chunks
  // and its pools are kept, and it is done at once.
  Routine LoadWorld(ZooAirshipType airshipType, ActiveWorldState activeWorldState, bool retry);
  void PackUpWorld(bool retry);
  void CalculateHerdChanceCount(bool initialSpawnWave);
  void CalculateHerdChanceCountSpecialEvent(bool initialSpawnWave) {  // the same
    CalculateHerdChanceCount(initialSpawnWave);
  }
  // Whether the player has opened this kind. In a season's course all run.
  bool IsAnimalAllowed(GenusName genus) const;
  int TotalMissionCount() const;
  int GetNextUnlockCost() const;  // coins; 0 when there is nothing to unlock
  int GetNextUnlockCost(const ShipLevelUpgrade* levelUpgrade, Area area) const;
  const ShipLevelUpgrade* currentWorldShipLevel() const;  // null when it has none
  WorldMeta* LoadedWorldMeta() const;
  Area LoadedArea() const;   // None without a world
  CloudInt* BestDistance();  // in the loaded world; null where none is kept

  // ---- the course
  void UpdateChunks();                            // as far ahead of the rider as he sees
  PathState GetPathStateAt(float zPos) const;     // measured from what stands there
  const ZoneDef* GetZoneDefAtDepth(float depth);  // null without a world
  void ChangeZone(int newZoneNum);
  void ForceTransitionForTutorial(int zone);

  // ---- also for the chunks that are merged when a world is loaded
  void SpawnGreebles(float startZPos, int gridIdx, const ZoneDef& zone,
                     std::vector<Ref<SceneObject>>& placed);
  void SpawnScenery(const Obstacle& tile, const ZoneDef& zone, Transform* parent);
  // The ground between the two walls; the last numbers are their x where the last tiles end.
  static SceneObject* SpawnAlpineGroundPlane(const ZoneDef& zone,
                                             const std::vector<Ref<Obstacle>>& leftSideObjects,
                                             const std::vector<Ref<Obstacle>>& rightSideObjects,
                                             float endLeft, float endRight);

 protected:
  void OnCreate() override;
  void OnUpdate() override;

 private:
  struct SpawnBlock {  // a placed piece of the course
    int finalZPositon = 0;
    Ref<SceneObject> combinedInstance;
    std::vector<Ref<SceneObject>> poolSpawnedObjects;
  };

  Routine LoadCurrentCoroutine(Ref<WorldMeta> worldToLoad);
  Routine InitialiseWorldZones(ActiveWorldState activeWorldState);
  void InitialiseWorldObjectPools();
  template <class F>
  void ForPooledObjects(F&& call) const;
  void StartAtEdgesOf(const LevelChunk* chunk);

  void UpdateSpawnAheadDistance();
  void UpdateBestDistance();
  bool BuildOn();  // false: there is nothing to build with
  LevelChunk* GetNextChunk();
  LevelChunk* RandomWithoutRepeating() const;
  bool IsTransitionChunk(const LevelChunk* candidate) const;
  bool CheckIfCliffsAlign() const;
  bool NextIsUp(bool left) const;  // the waiting chunk's beginning, mirrored or not
  void SpawnChunk(LevelChunk* chunk);
  void CombineSection(SceneObject* combinedObjectInstance,
                      const std::vector<Ref<SceneObject>>& poolSpawnedObjects, int finalZPositon);
  void TakeIn(SceneObject* combinedInstance, const std::vector<Ref<SceneObject>>& placed);
  void RecycleBlock(SpawnBlock& spawnBlock);

  void SpawnProcGenChunk(int targetWidth);
  void SpawnSection(int length, bool withCliffs, int targetWidth);
  int ProcGen_GetSectionLength(int extraLengthForCliff) const;
  const std::vector<int>& ProcGen_GenerateDeviationArray(int sectionLength, int targetWidth);
  void ProcGen_SpawnWall(bool isLeft, int lengthIdx, int deviation, SceneObject* holder);
  void ProcGen_SpawnCliff(bool isLeft, SceneObject* holder);
  Obstacle* PlaceTile(const std::vector<Ref<Obstacle>>& tiles, bool isLeft, int z,
                      SceneObject* holder);
  void SpawnGreeblesAndObstacles(float startZPos, float length);
  void SpawnObstacles(float startZPos, float length, int gridIdx, const ZoneDef& zone);

  const ZoneDef* CurrentZoneDef() const;

  // ---- set by data
  int zoneLength = 1000;                    // metres of a run
  int standardTransitionSectionLength = 3;  // tiles of a filler section

  // ---- the end of the course
  int currentZProgress = 0;
  int currentXLeft = -20, currentXRight = 20;
  bool leftIsUp = true, rightIsUp = true;
  Ref<LevelChunk> nextChunk, prevChunk, prevPrevChunk;
  bool nextChunkIsFlipped = true, nextChunkIsTransition = false, firstChunkSpawned = false;

  std::vector<SpawnBlock> currentBlocks;   // the oldest first
  std::vector<float> transitionLocations;  // z of each border passed or to come
  float spawnAheadDistance = 140;
  Ref<SceneObject> FarthestDistenceFlag;
  Vec3 lastObstaclePos{0};
  bool stuck_ = false;  // a chunk could not be placed; said once

  // Used again by every call.
  std::vector<int> deviations_;
  std::vector<Ref<SceneObject>> placed_;
  std::vector<Ref<Obstacle>> leftTiles_, rightTiles_;
};

}  // namespace game
