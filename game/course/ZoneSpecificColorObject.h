#pragma once
#include <vector>

#include "engine/scene/Component.h"
#include "game/Game.h"

namespace engine {
class Collider;
class ParticleSystem;
class Renderer;
}  // namespace engine

namespace game {

class EffectObstacleBase;
struct ZoneDef;

// A thing on the course that wears the colours of its zone, and rests switched off in its pool.
class ZoneSpecificColorObject : public Component {
  COMPONENT(ZoneSpecificColorObject, Component)
 public:
  virtual void OnSpawn() { SetComponentsEnabled(true); }
  virtual void OnRecycled() { SetComponentsEnabled(false); }
  void SetColoursFromZone(const ZoneDef& zone);
  void SetComponentsEnabled(bool enable);

 protected:
  void OnCreate() override;

  // Renderer i takes colour i of the zone's palette.
  std::vector<int> colourPointerArray;
  std::vector<Ref<Renderer>> meshRenderer;
  // All below the object.
  std::vector<Ref<Renderer>> renderers;
  std::vector<Ref<Collider>> colliders;
  std::vector<Ref<ParticleSystem>> particleSystems;
  std::vector<Ref<EffectObstacleBase>> obstacleEffects;
};

}  // namespace game
