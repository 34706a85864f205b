#pragma once
#include "game/course/EffectObstacleBase.h"

namespace game {

// Sets riders on fire.
class Fire : public EffectObstacleBase {
  COMPONENT(Fire, EffectObstacleBase)
 public:
  void HandleEvent(Animal* animal, EVENT_TYPE event, bool changeYPos) override;
};

}  // namespace game
