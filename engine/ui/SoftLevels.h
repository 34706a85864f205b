#pragma once
#include "engine/scene/Component.h"

namespace engine {

// On a canvas: what comes and goes on the upper levels of its tree does so softly. Only its looks:
// it can be tapped at once, and no longer.
class SoftLevels : public Component {
  COMPONENT(SoftLevels, Component)
 public:
  int levels = 3;                        // 1: what stands right below the canvas
  float fadeIn = 0.1f, fadeOut = 0.14f;  // seconds
  std::vector<Ref<SceneObject>> atOnce;  // those that cover everything else
};

}  // namespace engine
