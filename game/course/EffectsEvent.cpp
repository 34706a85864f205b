#include "game/course/EffectsEvent.h"

#include <algorithm>
#include <vector>

#include "engine/core/Log.h"
#include "engine/draw/ParticleSystem.h"
#include "engine/scene/ObjectPool.h"
#include "engine/scene/SceneObject.h"
#include "game/animals/Animal.h"

namespace game {

FIELDS(EffectsEvent)

namespace {
struct EffectPacket {
  Ref<EffectsEvent> effect;
  bool hasParent;
  Ref<Transform> parent;
  Vec3 position;
  Ref<Animal> animal;
  float recycleTime;
};
std::vector<EffectPacket> pendingEffects;
}  // namespace

void EffectsEvent::TriggerEffect(Animal*, float recycleTime) {
  NotBuilt("EffectsEvent::TriggerEffect, beyond its particles");
  for (ParticleSystem* particles : object()->GetAllInChildren<ParticleSystem>()) {
    particles->Clear(false);
    particles->Play(false);
    recycleTime = std::max(recycleTime, particles->duration + particles->lifetime.y);
  }
  ObjectPool::Recycle(object(), recycleTime + 0.05f);
}

void EffectsEvent::ProcessPendingEffects() {
  for (const EffectPacket& p : std::exchange(pendingEffects, {})) {
    if (!p.effect || (p.hasParent && !p.parent)) continue;
    SceneObject* original = p.effect->object();
    ObjectPool::Spawn(original, p.position, original->transform()->rotation(),
                      p.parent ? p.parent->object() : nullptr)
        ->Get<EffectsEvent>()
        ->TriggerEffect(p.animal.get(), p.recycleTime);
  }
}

void EffectsEvent::PlayAt(const Ref<EffectsEvent>& original, Vec3 position, Animal* animal) {
  if (!original) return;
  ObjectPool::Spawn(original->object(), position, original->transform()->rotation())
      ->Get<EffectsEvent>()
      ->TriggerEffect(animal);
}

void EffectsEvent::SpawnEffect(EffectsEvent* original, Transform* parent, Vec3 position,
                               Animal* animal, Player*, float recycleTime) {
  pendingEffects.push_back({original, parent != nullptr, parent, position, animal, recycleTime});
}

}  // namespace game
