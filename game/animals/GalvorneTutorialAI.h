#pragma once
#include "game/animals/GalvorneAI.h"

namespace game {

// Leads the two ponies of the tutorial to where new players need them.
class GalvorneTutorialAI : public GalvorneAI {
  COMPONENT(GalvorneTutorialAI, GalvorneAI)
 public:
  Vec3 CalculateTargetVector() override;

  float playerStartX = 0;
  Ref<Transform> targetTransform;  // the rider's first animal
  bool isSecondPony = false;
};

}  // namespace game
