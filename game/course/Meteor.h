#pragma once
#include "game/course/FallingHazard.h"

namespace game {

// Grows out of the sky and sinks into its crater.
class Meteor : public FallingHazard {
  COMPONENT(Meteor, FallingHazard)
 protected:
  void Fall() override;
  void Whoosh() override;
};

}  // namespace game
