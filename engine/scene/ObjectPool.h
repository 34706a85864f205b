#pragma once
#include <vector>

#include "engine/core/Math.h"

namespace engine {

class SceneObject;

// Objects made ahead of time from templates and used again. Returned ones rest, inactive, under the
// pool's root. Instances keep their component state and scale; their users reset them. Pools go
// with the scene in which they were made.
class ObjectPool {
 public:
  static void CreatePool(SceneObject* original, int count);  // a second call adds nothing
  // Placed and parented before it is activated; the place is local to the parent, if there is one.
  // Without a place it takes the original's. A template without a pool gets one.
  static SceneObject* Spawn(SceneObject* original, SceneObject* parent = nullptr);
  static SceneObject* Spawn(SceneObject* original, Vec3 position, Quat rotation = {1, 0, 0, 0},
                            SceneObject* parent = nullptr);
  // One that never came from a pool is destroyed; returning twice is harmless.
  static void Recycle(SceneObject* instance);
  static void RecycleAll(SceneObject* original);
  static void RecycleAllUnder(SceneObject* parent);  // at any depth
  static void DestroyPool(SceneObject* original);    // the resting and the used ones

  static bool HasPool(const SceneObject* original);
  static bool IsSpawned(const SceneObject* instance);
  static std::vector<SceneObject*> Spawned(const SceneObject* original);
  static std::vector<SceneObject*> Resting(const SceneObject* original);
  static SceneObject* root();

 private:
  struct Pool;
  struct State;
  static State& S();
  static Pool& PoolOf(SceneObject* original);
  static SceneObject* Take(SceneObject* original, SceneObject* parent);
};

}  // namespace engine
