#pragma once
#include "engine/scene/Component.h"

namespace engine {

// Marks a mover: its own colliders and those below it meet the others. Colliders without one in
// themselves or a parent stand still, as a rule, and never meet each other.
class Body : public Component {
  COMPONENT(Body, Component)
 public:
  // For fast ones: contacts are looked for along the way since the last physics step.
  bool continuous = false;

 protected:
  void OnEnable() override;
  void OnDisable() override;
};

}  // namespace engine
