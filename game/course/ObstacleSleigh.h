#pragma once
#include "game/course/Obstacle.h"

namespace game {

// A sleigh of the Christmas event. Smashed, it is gone.
class ObstacleSleigh : public Obstacle {
  COMPONENT(ObstacleSleigh, Obstacle)
 public:
  void DestroyObstacle() override;
};

}  // namespace game
