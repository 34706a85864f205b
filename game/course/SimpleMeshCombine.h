#pragma once
#include <string>
#include <unordered_map>

#include "game/core/Singleton.h"

namespace game {

class LevelChunk;

// Merges the many pieces of a stretch into one mesh for each material; those that differ by their
// colour alone count as one. Chunks are merged once, when their world is loaded; the sections
// between them as they are built.
//
// A merged stretch has the children "Meshes [SMC]" and "Colliders [SMC]": the latter keeps, without
// their looks, all objects with a collider or the tag "DontDestroyInMerge", but for those tagged
// "DestroyInMerge". Of the meshes, each side of the way has its own: photos hide a side at once.
class SimpleMeshCombine : public Singleton<SimpleMeshCombine> {
  COMPONENT(SimpleMeshCombine, Singleton<SimpleMeshCombine>)
 public:
  // A stretch to be built: what stands on its sides goes below "Left" and "Right", the rest below
  // "Way".
  static SceneObject* CreateStretch(const std::string& name);
  void CombineStaticChunk(LevelChunk* sourceChunk, SceneObject* builtChunk, int chunkPoolSize);
  bool IsStaticCunkCombined(const LevelChunk* sourceChunk) const;
  SceneObject* SpawnStaticChunk(LevelChunk* sourceChunk);     // at its place; null if not merged
  SceneObject* CombineRuntimeChunk(SceneObject* builtChunk);  // its meshes go with it
  void ClearRuntimeChunks();
  void ClearStaticChunks();

 protected:
  void OnCreate() override;

 private:
  static SceneObject* OptimiseChunk(const std::string& chunkId, SceneObject* builtChunk);
  static void OptimiseMeshes(const SceneObject* builtChunk, SceneObject* root);
  static void MergeBelow(SceneObject* built, SceneObject* meshes);
  static void OptimiseComponents(const SceneObject* builtChunk, SceneObject* root);
  static void FindObjectsToKeep(const Transform* below, std::vector<const SceneObject*>& kept);
  static void StripComponents(SceneObject* copy);  // of all that the merged meshes show

  Ref<SceneObject> cacheRoot, runtimeRoot;
  std::unordered_map<const LevelChunk*, Ref<SceneObject>> cachedChunks;
};

}  // namespace game
