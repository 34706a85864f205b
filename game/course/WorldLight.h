#pragma once
#include "engine/draw/Material.h"
#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

// A light rig: what shines stands on its object or below, and only one rig of the scene is active.
// One that says nothing of sky and fog leaves them to the zones of its world (see ZoneLooks).
class WorldLight : public Component {
  COMPONENT(WorldLight, Component)
 public:
  static constexpr Color kNotSet{1, 0, 1, 1};  // magenta

  void TurnOn();
  bool HasOwnAir() const { return skybox || fogColour != kNotSet; }

  MaterialRef skybox;  // none: the controller's
  Color fogColour = kNotSet;
  float fogStart = 60, fogEnd = 220;  // metres
  // Light from everywhere, on what looks up and on what looks down.
  Color ambientSky{0.62f, 0.66f, 0.74f, 1}, ambientGround{0.42f, 0.40f, 0.42f, 1};
};

}  // namespace game
