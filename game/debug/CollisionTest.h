#pragma once
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

// Writes into the log what touches it: ./play --scene CollisionTest --verbose.
class CollisionTest : public Component {
  COMPONENT(CollisionTest, Component)
 protected:
  void OnTriggerEnter(Collider* other) override;
  void OnTriggerStay(Collider* other) override;
};

// Goes left and right with the arrow keys.
class CollisionTestMover : public Component {
  COMPONENT(CollisionTestMover, Component)
 protected:
  void OnUpdate() override;

 private:
  Vec3 defaultVec3{5, 0, 0};  // metres a second
};

}  // namespace game
