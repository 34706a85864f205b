#pragma once
#include "game/core/Singleton.h"

namespace game {

// Counts what the player has done in the zoo and in the last run.
class KaltoDataManager : public Singleton<KaltoDataManager> {
  COMPONENT(KaltoDataManager, Singleton<KaltoDataManager>)
 public:
  bool mIsInitView = false;  // a screen is being filled: its changes are not the player's
};

}  // namespace game
