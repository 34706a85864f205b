#pragma once
#include "game/course/FallingHazard.h"

namespace engine {
class ParticleSystem;
}

namespace game {

// Grows out of the sky and sinks into its crater.
class Meteor : public FallingHazard {
  COMPONENT(Meteor, FallingHazard)
 protected:
  void BeginFall() override;
  void Fall() override;
  void Whoosh() override;
  void Land() override;

  Ref<ParticleSystem> tail;  // burns out above the crater
};

}  // namespace game
