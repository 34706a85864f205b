#include "game/course/EffectsEvent.h"

#include "engine/core/Log.h"
#include "engine/scene/ObjectPool.h"

namespace game {

FIELDS(EffectsEvent)

void EffectsEvent::TriggerEffect(Animal*, float recycleTime) {
  NotBuilt("EffectsEvent::TriggerEffect");
  ObjectPool::Recycle(object(), recycleTime);
}

void EffectsEvent::ProcessPendingEffects() { NotBuilt("EffectsEvent::ProcessPendingEffects"); }

}  // namespace game
