#include "game/course/EffectsEvent.h"

#include "engine/core/Log.h"
#include "engine/scene/ObjectPool.h"
#include "engine/scene/SceneObject.h"

namespace game {

FIELDS(EffectsEvent)

void EffectsEvent::TriggerEffect(Animal*, float recycleTime) {
  NotBuilt("EffectsEvent::TriggerEffect");
  ObjectPool::Recycle(object(), recycleTime);
}

void EffectsEvent::ProcessPendingEffects() { NotBuilt("EffectsEvent::ProcessPendingEffects"); }

void EffectsEvent::PlayAt(const Ref<EffectsEvent>& original, Vec3 position, Animal* animal) {
  if (!original) return;
  ObjectPool::Spawn(original->object(), position, original->transform()->rotation())
      ->Get<EffectsEvent>()
      ->TriggerEffect(animal);
}

void EffectsEvent::SpawnEffect(EffectsEvent*, Transform*, Vec3, Animal*, Player*, float) {
  NotBuilt("EffectsEvent::SpawnEffect");
}

}  // namespace game
