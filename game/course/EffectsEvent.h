#pragma once
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

class Animal;

// All that a moment of the run sets off: particles, a shake, a flash, a sound.
class EffectsEvent : public Component {
  COMPONENT(EffectsEvent, Component)
 public:
  // One from the pool, turned as its template is, triggered for nobody. Nothing without a template.
  static void PlayAt(const Ref<EffectsEvent>& original, Vec3 position);
  void TriggerEffect(Animal* sourceAnimal, float recycleTime = 0);  // then it returns to its pool
  static void ProcessPendingEffects();  // begins what was asked for during the frame
};

}  // namespace game
