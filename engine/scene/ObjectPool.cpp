#include "engine/scene/ObjectPool.h"

#include <algorithm>
#include <unordered_map>

#include "engine/scene/World.h"

namespace engine {
namespace {

// On every object made by a pool. A copy of such an object has an empty one: it belongs to no pool.
class Pooled : public Component {
  COMPONENT(Pooled, Component)
 public:
  Ref<SceneObject> original;
  bool resting = true;
};
FIELDS(Pooled)

Pooled* MarkOf(const SceneObject* instance) {
  Pooled* mark = instance && instance->alive() ? instance->Get<Pooled>() : nullptr;
  return mark && mark->original ? mark : nullptr;
}

}  // namespace

struct ObjectPool::Pool {
  Ref<SceneObject> original;
  std::vector<Ref<SceneObject>> resting, spawned;
};

struct ObjectPool::State {
  Ref<SceneObject> root;
  std::unordered_map<const SceneObject*, Pool> pools;
};

ObjectPool::State& ObjectPool::S() {
  static State state;
  if (!state.root || state.root->dying()) {
    state.pools.clear();
    state.root = World::Create("ObjectPool");
    state.root->SetActive(false);
  }
  return state;
}

SceneObject* ObjectPool::root() { return S().root.get(); }

ObjectPool::Pool& ObjectPool::PoolOf(SceneObject* original) {
  if (!original || !original->alive()) throw MissingReference("nothing to make copies of");
  Pool& pool = S().pools[original];
  if (!pool.original) pool = {original, {}, {}};  // a new object may lie where a destroyed one was
  return pool;
}

void ObjectPool::CreatePool(SceneObject* original, int count) {
  if (HasPool(original)) return;
  Pool& pool = PoolOf(original);
  for (int i = 0; i < count; ++i) {
    SceneObject* instance = World::Instantiate(original, root());
    instance->SetActive(false);
    instance->GetOrAdd<Pooled>()->original = original;
    pool.resting.emplace_back(instance);
  }
}

SceneObject* ObjectPool::Take(SceneObject* original, SceneObject* parent) {
  Pool& pool = PoolOf(original);
  SceneObject* instance = nullptr;
  while (!instance && !pool.resting.empty()) {
    instance = pool.resting.back().get();
    if (instance && instance->dying()) instance = nullptr;
    pool.resting.pop_back();
  }
  if (!instance) {
    instance = World::Instantiate(original, root());
    instance->SetActive(false);
    instance->GetOrAdd<Pooled>()->original = original;
  }
  Pooled* mark = MarkOf(instance);
  mark->resting = false;
  pool.spawned.emplace_back(instance);
  instance->transform()->SetParent(parent ? parent->transform() : nullptr, false);
  return instance;
}

SceneObject* ObjectPool::Spawn(SceneObject* original, SceneObject* parent) {
  SceneObject* instance = Take(original, parent);
  if (const RectTransform* rect = original->rect())
    instance->rect()->SetAnchoredPosition(rect->anchoredPosition());
  else
    instance->transform()->SetLocalPosition(original->transform()->localPosition());
  instance->transform()->SetLocalRotation(original->transform()->localRotation());
  instance->SetActive(true);
  return instance;
}

SceneObject* ObjectPool::Spawn(SceneObject* original, Vec3 position, Quat rotation,
                               SceneObject* parent) {
  SceneObject* instance = Take(original, parent);
  instance->transform()->SetLocalPosition(position);
  instance->transform()->SetLocalRotation(rotation);
  instance->SetActive(true);
  return instance;
}

void ObjectPool::Recycle(SceneObject* instance) {
  if (!instance || !instance->alive() || instance->dying()) return;
  Pooled* mark = MarkOf(instance);
  if (!mark || !HasPool(mark->original.get())) return World::Destroy(instance);
  if (mark->resting) return;
  // First of all, since the hooks that run now may ask, or return it again.
  mark->resting = true;
  std::erase(PoolOf(mark->original.get()).spawned, Ref<SceneObject>(instance));
  const Ref<SceneObject> kept = instance;
  instance->SetActive(false);
  if (!kept || instance->dying()) return;
  instance->transform()->SetParent(root()->transform(), false);
  if (kept) PoolOf(mark->original.get()).resting.emplace_back(instance);
}

void ObjectPool::RecycleAll(SceneObject* original) {
  for (SceneObject* instance : Spawned(original)) Recycle(instance);
}

void ObjectPool::RecycleAllUnder(SceneObject* parent) {
  if (!parent || !parent->alive()) return;
  std::vector<Ref<SceneObject>> below;
  for (const Pooled* mark : parent->GetAllInChildren<Pooled>(true))
    if (mark->object() != parent) below.emplace_back(mark->object());
  for (const Ref<SceneObject>& instance : below)
    if (MarkOf(instance.get())) Recycle(instance.get());
}

void ObjectPool::DestroyPool(SceneObject* original) {
  if (!HasPool(original)) return;
  const Pool pool = std::move(S().pools[original]);
  S().pools.erase(original);
  for (const auto* list : {&pool.spawned, &pool.resting})
    for (const Ref<SceneObject>& instance : *list) World::Destroy(instance.get());
}

bool ObjectPool::HasPool(const SceneObject* original) {
  const auto it = S().pools.find(original);
  return it != S().pools.end() && original && it->second.original.get() == original;
}

bool ObjectPool::IsSpawned(const SceneObject* instance) {
  const Pooled* mark = MarkOf(instance);
  return mark && !mark->resting;
}

std::vector<SceneObject*> ObjectPool::Spawned(const SceneObject* original) {
  std::vector<SceneObject*> list;
  if (HasPool(original))
    for (const auto& o : S().pools[original].spawned)
      if (o) list.push_back(o.get());
  return list;
}

std::vector<SceneObject*> ObjectPool::Resting(const SceneObject* original) {
  std::vector<SceneObject*> list;
  if (HasPool(original))
    for (const auto& o : S().pools[original].resting)
      if (o) list.push_back(o.get());
  return list;
}

}  // namespace engine
