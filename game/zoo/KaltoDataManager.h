#pragma once
#include "game/core/Singleton.h"

namespace game {

// Counts what the player has done in the zoo and in the last run.
class KaltoDataManager : public Singleton<KaltoDataManager> {
  COMPONENT(KaltoDataManager, Singleton<KaltoDataManager>)
};

}  // namespace game
