#include "game/course/EffectsEventAnimLink.h"

#include "engine/core/Log.h"
#include "game/animals/Animal.h"
#include "game/core/TimeManager.h"
#include "game/course/EffectsEvent.h"
#include "game/run/Player.h"

namespace game {

RECORD(EffectsEventSelector, id, target, parentEffect, effectPrefab)
FIELDS(EffectsEventAnimLink, player, events)
HANDLERS(EffectsEventAnimLink, PlayEffect, PlayEffectWithID, PlayNoEffect)

constexpr float kOnGround = 0.5f;  // metres above it
constexpr float kWading = 0.3f;    // of the depth to which it sinks

void EffectsEventAnimLink::OnCreate() {
  sourceAnimal = Get<Animal>();
  for (size_t i = 0; i < events.size(); ++i) effectDict.emplace(events[i].id, static_cast<int>(i));
}

void EffectsEventAnimLink::PlayEffectWithID(std::string id) {
  if (const auto found = effectDict.find(id); found != effectDict.end()) PlayEffect(found->second);
}

void EffectsEventAnimLink::PlayEffect(int index) {
  if (index < 0 || index >= static_cast<int>(events.size()) || TimeManager::Instance()->Paused())
    return;
  const EffectsEventSelector& event = events[static_cast<size_t>(index)];
  Transform* const parent = event.target ? event.target.get() : transform();
  if (!event.effectPrefab) return Log::Warning("Missing effect event!");
  Ref<EffectsEvent> effect = event.effectPrefab;
  Vec3 place = parent->position();
  if (effect->onlyOnGround) {
    if (place.y > kOnGround) return;
    // What steps stir up in water is water.
    if (sourceAnimal && sourceAnimal->waterDepth > kWading && sourceAnimal->waterStayEffectPrefab) {
      effect = sourceAnimal->waterStayEffectPrefab;
      place.y = 0;
    }
  }
  EffectsEvent::SpawnEffect(effect.get(), event.parentEffect ? parent : nullptr,
                            event.parentEffect ? Vec3(0) : place, sourceAnimal.get(), player.get());
}

}  // namespace game
