#pragma once
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

// Something that trails an animal: a lantern, a sleigh, a lucky clover.
class AnimalFollower : public Component {
  COMPONENT(AnimalFollower, Component)
 public:
  virtual void Init() {}  // once, not again when its pool reuses it
  // Whether it goes when its animal is used again.
  virtual bool ShouldDestroyOnSpawn() { return true; }
  void Follow(Transform* seat);  // from close behind it on
  virtual void UpdatePosition();
  virtual void AnimalLandedOn() {}

  Ref<Transform> target;     // the animal's seat, as a rule
  float followDistance = 0;  // metres
  Vec3 previousPosition{0};

 protected:
  void OnStart() override;
  void OnUpdate() override { UpdatePosition(); }
};

}  // namespace game
