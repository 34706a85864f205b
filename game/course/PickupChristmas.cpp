#include "game/course/PickupChristmas.h"

#include "engine/core/Random.h"
#include "engine/scene/ObjectPool.h"
#include "game/course/EffectsEvent.h"
#include "game/events/SpecialEventManager.h"
#include "game/events/SpecialEvent_Winter.h"

namespace game {

FIELDS(PickupChristmas, presentCountMin, presentCountMax, presentEffects)

void PickupChristmas::Collect() {
  pickedUp = true;
  const Vec3 place = transform()->position();
  ObjectPool::Recycle(object());
  EffectsEvent::PlayAt(collectEffect, place);
  const int tokens = Random::Range(presentCountMin, presentCountMax + 1);
  if (const auto at = static_cast<size_t>(tokens - 1); at < presentEffects.size())
    EffectsEvent::PlayAt(presentEffects[at], place);
  if (auto* event = SpecialEventManager::Instance()->GetTypedActiveEvent<SpecialEvent_Winter>())
    event->EarnTokens(tokens);
}

}  // namespace game
