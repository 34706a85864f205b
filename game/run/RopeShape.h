#pragma once
#include "engine/scene/Transform.h"
#include "game/Game.h"

namespace engine {
class RibbonRenderer;
}

namespace game {

// Lays the ribbon on its object as a loop of rope, flat on the object's ground.
class RopeLoop : public Component {
  COMPONENT(RopeLoop, Component)
 protected:
  void OnCreate() override;

 private:
  float radius = 1;  // metres
};

// Lays the ribbon on its object as a rope between two places, hanging through.
class RopeLine : public Component {
  COMPONENT(RopeLine, Component)
 public:
  static constexpr int kOrder = 6;  // after the Rope

 protected:
  void OnLateUpdate() override;

 private:
  Ref<Transform> from, to;
  float sag = 0;  // metres in the middle
};

}  // namespace game
