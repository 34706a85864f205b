#pragma once
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

// Moves its object by a share of where another one is: far things seem to go slower.
class ParallaxObject : public Component {
  COMPONENT(ParallaxObject, Component)
 public:
  static constexpr int kOrder = 30;  // after the cameras

 protected:
  void OnCreate() override;
  void OnLateUpdate() override;

 private:
  Ref<Transform> focus;
  Vec3 scale{0};  // that share, by axis
  Vec3 startingPos{0};
};

}  // namespace game
