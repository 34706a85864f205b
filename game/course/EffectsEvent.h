#pragma once
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

class Animal;
class Player;

// All that a moment of the run sets off: particles, a shake, a flash, a sound.
class EffectsEvent : public Component {
  COMPONENT(EffectsEvent, Component)
 public:
  // Once the frame is drawn: at a place in the world, or below a parent and moving with it.
  static void SpawnEffect(EffectsEvent* original, Transform* parent, Vec3 position, Animal* animal,
                          Player* player, float recycleTime = 0);
  // At once, one from its pool. Does nothing without an effect.
  static void PlayAt(const Ref<EffectsEvent>& original, Vec3 position, Animal* animal = nullptr);
  void TriggerEffect(Animal* sourceAnimal, float recycleTime = 0);  // then it returns to its pool
  static void ProcessPendingEffects();  // begins what was asked for during the frame
};

}  // namespace game
