#pragma once
#include "game/core/Singleton.h"

namespace game {

// Counts what the player has done in the zoo and in the last run.
class KaltoDataManager : public Singleton<KaltoDataManager> {
  COMPONENT(KaltoDataManager, Singleton<KaltoDataManager>)
 public:
  bool mIsInitView = false;          // a screen is being filled: its changes are not the player's
  int mScore = 0;                    // metres of the last run
  bool IsFinishGuideOpenBusiness();  // the player knows how to open the zoo
};

}  // namespace game
