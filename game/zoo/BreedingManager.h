#pragma once
#include "game/core/Singleton.h"

namespace game {

// Runs breeding: matches found in runs, and the babies that come of them.
class BreedingManager : public Singleton<BreedingManager> {
  COMPONENT(BreedingManager, Singleton<BreedingManager>)
 public:
  bool hasMarkedAnimalForBreeding = false;  // a match runs in the herd
  float breedingMaxTime = 24;               // in halves of a day
};

}  // namespace game
