#pragma once
#include "engine/core/Layers.h"
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace engine {
class ParticleSystem;
}

namespace game {

class Animal;
class Obstacle;

// Strikes the herd ahead of the rider, who sees a warning on the ground first.
class Hazard : public Component {
  COMPONENT(Hazard, Component)
 protected:
  virtual void SmashLanding_Animal(Animal* animal);
  virtual void SmashLanding_Obstacle(Obstacle* obstacle);

  void SmashAround(Vec3 place);
  float DistanceAhead() const;  // of the rider
  // It begins when the rider is that near; a faster rider needs to see it from further away.
  void RollTriggerDistance();
  bool IsTriggered() const;
  static void Show(const Ref<ParticleSystem>& particles, Vec3 hazard);  // on the ground, anew
  static void Hide(const Ref<ParticleSystem>& particles);

  float triggerDistanceMinimum = 0, triggerDistanceMaximum = 0, triggerDistance = 0;  // metres
  float smashRadius = 10;
  LayerMask smashLayerMask;
  Ref<ParticleSystem> warningParticle;
  Ref<SceneObject> crater;  // what is left of it
};

}  // namespace game
