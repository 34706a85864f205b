#pragma once
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

class Animal;

// A head on a long neck: trails what it hangs on, and comes to rest after a crash.
class AnimalHydraFollower : public Component {
  COMPONENT(AnimalHydraFollower, Component)
 public:
  static constexpr int kOrder = 1;  // after the animal has moved

  Ref<SceneObject> target;
  float followDistance = 0;  // metres
  Ref<Animal> animal;

 protected:
  void OnEnable() override;
  void OnStart() override;
  void OnUpdate() override;

 private:
  Vec3 previousPosition{0}, startLocalPosition{0};
};

}  // namespace game
