#include "game/events/ChanceToEnable.h"

#include "engine/core/Random.h"
#include "engine/draw/ModelRenderer.h"
#include "engine/scene/SceneObject.h"
#include "game/course/EffectsEvent.h"
#include "game/course/ObstacleSleigh.h"
#include "game/events/SpecialEventManager.h"
#include "game/events/SpecialEvent_Winter.h"

namespace game {

FIELDS(ChanceToEnable, chanceToEnable, sleighMesh, sleighDestructionEffectsPrefab)

void ChanceToEnable::Hide() {
  wasEnabled = false;
  object()->SetActive(false);
}

void ChanceToEnable::Trigger() {
  constexpr float kFirst = 50;  // z; those before it start beside the rider
  constexpr float kSmall = 0.5f, kMiddleOfOthers = 0.666f;  // how many are
  static constexpr int kPresents[] = {3, 6, 12};
  auto* event = SpecialEventManager::Instance()->GetTypedActiveEvent<SpecialEvent_Winter>();
  if (!event || !event->IsInWinter()) return Hide();
  if (!std::exchange(forceEnabled, false)) {
    const float z = transform()->position().z;
    if (z < kFirst) {
      chanceToEnable = 0;
      return Hide();
    }
    if (!event->CheckIfShouldEnableSleigh(z, chanceToEnable)) return Hide();
    event->ResetIfShouldEnableSleigh(z);
    sleighType = Random::Value() < kSmall ? 0 : Random::Value() < kMiddleOfOthers ? 1 : 2;
  }
  const auto kind = static_cast<size_t>(std::clamp(sleighType, 0, 2));
  sleighValue = kPresents[kind];
  if (kind < sleighMesh.size()) Get<ModelRenderer>()->Show(sleighMesh[kind]);
  if (kind < sleighDestructionEffectsPrefab.size())
    Get<ObstacleSleigh>()->destructionEffectsPrefab = sleighDestructionEffectsPrefab[kind];
  object()->SetActive(true);
  wasEnabled = true;
}

}  // namespace game
