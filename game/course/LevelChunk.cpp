#include "game/course/LevelChunk.h"

#include "game/course/LevelPrefabSpawner.h"

namespace game {

FIELDS(LevelChunk, startLeft, startRight, endLeft, endRight, startLeftUp, startRightUp, endLeftUp,
       endRightUp, dontFlip, chunkCombinedPrefab)

int LevelChunk::GetLength() const {
  return static_cast<int>(endLeft->position().z - startLeft->position().z);
}

const std::vector<Ref<SceneObject>>& LevelChunk::BuildAllChildren() {
  static std::vector<Ref<SceneObject>> placed;
  placed.clear();
  for (LevelPrefabSpawner* point : GetAllInChildren<LevelPrefabSpawner>())
    for (const Ref<SceneObject>& o : point->SpawnRealPrefab(true)) placed.push_back(o);
  return placed;
}

}  // namespace game
