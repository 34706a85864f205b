#pragma once
#include "game/course/EffectObstacleBase.h"

namespace game {

// Animals slide on in their old direction.
class Ice : public EffectObstacleBase {
  COMPONENT(Ice, EffectObstacleBase)
 public:
  void HandleEvent(Animal* animal, EVENT_TYPE event, bool changeYPos) override;
};

}  // namespace game
