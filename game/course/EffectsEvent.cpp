#include "game/course/EffectsEvent.h"

#include "engine/core/Log.h"
#include "engine/scene/ObjectPool.h"
#include "engine/scene/SceneObject.h"

namespace game {

FIELDS(EffectsEvent)

void EffectsEvent::PlayAt(const Ref<EffectsEvent>& original, Vec3 position) {
  if (!original) return;
  SceneObject* o = original->object();
  ObjectPool::Spawn(o, position, o->transform()->rotation())
      ->Get<EffectsEvent>()
      ->TriggerEffect(nullptr);
}

void EffectsEvent::TriggerEffect(Animal*, float recycleTime) {
  NotBuilt("EffectsEvent::TriggerEffect");
  ObjectPool::Recycle(object(), recycleTime);
}

void EffectsEvent::ProcessPendingEffects() { NotBuilt("EffectsEvent::ProcessPendingEffects"); }

}  // namespace game
