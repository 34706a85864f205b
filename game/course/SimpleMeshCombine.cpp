#include "game/course/SimpleMeshCombine.h"

#include "engine/core/Layers.h"
#include "engine/core/Log.h"
#include "engine/draw/MeshCombiner.h"
#include "engine/draw/MeshRenderer.h"
#include "engine/physics/Collider.h"
#include "engine/scene/ObjectPool.h"
#include "engine/scene/World.h"
#include "game/course/CourseTables.h"
#include "game/course/LevelChunk.h"
#include "game/course/Obstacle.h"

namespace game {

FIELDS(SimpleMeshCombine)

void SimpleMeshCombine::OnCreate() {
  cacheRoot = World::Create("Cached Chunks", object());
  cacheRoot->SetActive(false);
  runtimeRoot = World::Create("Runtime Chunks", object());
}

SceneObject* SimpleMeshCombine::CreateStretch(const std::string& name) {
  SceneObject* stretch = World::Create(name);
  for (const char* part : {"Left", "Right", "Way"}) World::Create(part, stretch);
  return stretch;
}

void SimpleMeshCombine::CombineStaticChunk(LevelChunk* sourceChunk, SceneObject* builtChunk,
                                           int chunkPoolSize) {
  if (!builtChunk) return Log::Error("Built chunk is null, cannot optimise chunk");
  if (!sourceChunk) return Log::Error("Source chunk required as key to cache");
  if (IsStaticCunkCombined(sourceChunk))
    return Log::Error("{} has already been cached", sourceChunk->name());
  SceneObject* merged =
      OptimiseChunk(fmt::format("SMC Cached Chunk [{}]", sourceChunk->name()), builtChunk);
  merged->transform()->SetParent(cacheRoot->transform());
  cachedChunks[sourceChunk] = merged;
  ObjectPool::CreatePool(merged, chunkPoolSize);
}

bool SimpleMeshCombine::IsStaticCunkCombined(const LevelChunk* sourceChunk) const {
  return cachedChunks.contains(sourceChunk);
}

SceneObject* SimpleMeshCombine::SpawnStaticChunk(LevelChunk* sourceChunk) {
  const auto it = cachedChunks.find(sourceChunk);
  if (it == cachedChunks.end()) {
    Log::Error("{} has not been combined and cached, must combine static chunk on load",
               sourceChunk ? sourceChunk->name() : "");
    return nullptr;
  }
  if (!it->second) {
    Log::Error("Cannot get chunk {}, chunk is null", sourceChunk->name());
    return nullptr;
  }
  return ObjectPool::Spawn(it->second.get(), sourceChunk->transform()->position(), {1, 0, 0, 0},
                           runtimeRoot.get());
}

SceneObject* SimpleMeshCombine::CombineRuntimeChunk(SceneObject* builtChunk) {
  SceneObject* merged = OptimiseChunk("Runtime Chunk [SMC]", builtChunk);
  merged->transform()->SetParent(runtimeRoot->transform());
  return merged;
}

SceneObject* SimpleMeshCombine::OptimiseChunk(const std::string& chunkId, SceneObject* builtChunk) {
  SceneObject* root = World::Create(chunkId);
  root->SetActive(false);  // the copies come to life when they are stripped
  OptimiseMeshes(builtChunk, root);
  OptimiseComponents(builtChunk, root);
  root->SetActive(true);
  return root;
}

void SimpleMeshCombine::OptimiseMeshes(const SceneObject* builtChunk, SceneObject* root) {
  SceneObject* meshes = World::Create("Meshes [SMC]", root);
  for (const bool left : {true, false}) {
    const char* name = left ? "Left" : "Right";
    SceneObject* side = World::Create(name, meshes);
    side->SetLayer(Layers::Named("SideObstacle"));
    side->transform()->SetLocalScale({left ? 1 : -1, 1, 1});
    side->Add<Obstacle>();  // the looks of all its walls
    MergeBelow(builtChunk->Find(name), side);
  }
  MergeBelow(builtChunk->Find("Way"), meshes);
  if (!meshes->GetInChildren<MeshRenderer>(true))
    Log::Warning("Object didn't contain any meshes to combine");
}

void SimpleMeshCombine::MergeBelow(SceneObject* built, SceneObject* meshes) {
  for (const MeshCombiner::Group& group :
       MeshCombiner::Collect(built, meshes->transform(), kTile)) {
    const bool receives = group.receiving * 2 > group.pieces;
    const std::string name = group.material ? group.material->name : "Plain";
    auto* r = World::Create(name + (receives ? " [RS]" : ""), meshes)->Add<MeshRenderer>();
    r->mesh = group.mesh;
    r->castShadows = false;
    r->receiveShadows = receives;
    if (group.material) r->SetSharedMaterials({group.material});
  }
}

void SimpleMeshCombine::OptimiseComponents(const SceneObject* builtChunk, SceneObject* root) {
  SceneObject* colliders = World::Create("Colliders [SMC]", root);
  std::vector<const SceneObject*> kept;
  FindObjectsToKeep(builtChunk->transform(), kept);
  for (const SceneObject* original : kept) {
    SceneObject* copy = World::Instantiate(original, colliders);
    copy->SetName(original->name());
    copy->transform()->SetLocalPosition(original->transform()->position());
    copy->transform()->SetLocalRotation(original->transform()->rotation());
    copy->transform()->SetLocalScale(original->transform()->worldScale());
    StripComponents(copy);
  }
}

void SimpleMeshCombine::FindObjectsToKeep(const Transform* below,
                                          std::vector<const SceneObject*>& kept) {
  for (const Transform* child : below->children()) {
    const SceneObject* o = child->object();
    const size_t before = kept.size();
    FindObjectsToKeep(child, kept);
    if (o->tag() == "DestroyInMerge") continue;
    if (!o->Get<Collider>() && o->tag() != "DontDestroyInMerge") continue;
    kept.resize(before);  // those below come along
    kept.push_back(o);
  }
}

void SimpleMeshCombine::StripComponents(SceneObject* copy) {
  for (int i = copy->transform()->childCount(); i-- > 0;)
    StripComponents(copy->transform()->Child(i)->object());
  std::vector<Component*> looks;
  for (const auto& c : copy->components()) {
    const auto* r = dynamic_cast<const Renderer*>(c.get());
    if (r && r->canMerge()) looks.push_back(c.get());
  }
  const bool nothingElse = copy->components().size() == looks.size() + 1;  // but its place
  if ((nothingElse && copy->transform()->childCount() == 0) || copy->tag() == "DestroyInMerge")
    return World::Destroy(copy);
  for (Component* c : looks) World::Destroy(c);
}

void SimpleMeshCombine::ClearRuntimeChunks() {
  ObjectPool::RecycleAllUnder(runtimeRoot.get());
  while (runtimeRoot->transform()->childCount() > 0)
    World::Destroy(runtimeRoot->transform()->Child(0)->object());
}

void SimpleMeshCombine::ClearStaticChunks() {
  for (const auto& [source, merged] : cachedChunks) {
    if (!merged) continue;
    ObjectPool::DestroyPool(merged.get());
    World::Destroy(merged.get());
  }
  cachedChunks.clear();
}

}  // namespace game
