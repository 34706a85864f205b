#pragma once
#include "game/core/Singleton.h"

namespace game {

// The parks of the airship.
class ParkManager : public Singleton<ParkManager> {
  COMPONENT(ParkManager, Singleton<ParkManager>)
 public:
  bool AreParksUnlocked() const;
  int GetParkLevel(int park) const;  // of 1 to 5

  int parkLevelMax = 0;
};

}  // namespace game
