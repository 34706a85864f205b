#pragma once
#include "engine/scene/Component.h"

namespace engine {

NAMED_ENUM(LightShadows, None, Hard, Soft)

// A sun: shines along its own z on everything. Of several the brightest counts.
class Light : public Component {
  COMPONENT(Light, Component)
 public:
  Color color{1, 0.96f, 0.88f, 1};
  float intensity = 0.55f;
  LightShadows shadows = LightShadows::Soft;
  // All that takes shadows is the ground at one height. A processor that draws paints them there
  // and spares itself the sun's view.
  bool flatGround = false;
  float groundHeight = 0;
  float shadowStrength = 1;  // 0: none, 1: only the ambient light is left
  static Light* Sun();       // null when none shines

 protected:
  void OnEnable() override;
  void OnDisable() override;
};

}  // namespace engine
