#pragma once
#include "game/course/EffectObstacleBase.h"

namespace game {

class EffectsEvent;

// Animals sink in and run slower; it puts out fire.
class Water : public EffectObstacleBase {
  COMPONENT(Water, EffectObstacleBase)
 public:
  void HandleEvent(Animal* animal, EVENT_TYPE event, bool changeYPos) override;

  // What animals that get in splash with.
  Ref<EffectsEvent> enterEffectPrefab, stayEffectPrefab, trailEffectPrefab;
};

}  // namespace game
