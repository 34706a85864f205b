#pragma once
#include <string>

#include "engine/core/Math.h"
#include "game/run/PlayerState.h"

namespace game {

// Where the rider was, and how he lay there, before he stepped on the stage.
class RiderBefore {
 public:
  RiderBefore();
  void Return() const;

 private:
  Vec3 position_{0};
  Quat rotation_{1, 0, 0, 0};
  std::string pose_ = "idle";
  float time_ = 0;
  PlayerState state_ = PlayerState::riding;
};

}  // namespace game
