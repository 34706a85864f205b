#pragma once
#include "game/course/Obstacle.h"

namespace game {

// Brings tokens of the event when an animal smashes it.
class SpecialEvent_Obstacle : public Obstacle {
  COMPONENT(SpecialEvent_Obstacle, Obstacle)
 public:
  void CollectToken() override;

 private:
  int tokenCount = 1;
};

}  // namespace game
