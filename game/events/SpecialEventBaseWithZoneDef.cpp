#include "game/events/SpecialEventBaseWithZoneDef.h"

#include "engine/scene/Templates.h"
#include "game/course/WorldDef.h"
#include "game/run/WorldMeta.h"

namespace game {

FIELDS(SpecialEventBaseWithZoneDef, targetWorld, course)

void SpecialEventBaseWithZoneDef::LoadCourse() {
  const SceneObject* original =
      zoneDefs.empty() && !course.empty() ? Templates::Load(course) : nullptr;
  const auto world = original ? original->Get<WorldDef>().get() : nullptr;
  if (!world) return;
  startingChunk = world->startingChunk;
  zoneDefs = world->zoneDefs;
  things_ = world->PrefabsToPool;
}

void SpecialEventBaseWithZoneDef::ModifyPools(PoolOperation operation) {
  SpecialEvent_Countdown::ModifyPools(operation);
  if (operation == PoolOperation::Create && isActive)
    for (const auto& thing : things_) MakePool(thing.get());
}

}  // namespace game
