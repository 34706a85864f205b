#pragma once
#include "game/core/Singleton.h"

namespace game {

// Buys the way to the next stop of the map, in the Chinese editions.
class UnlockMapManager : public KaltoSingleton<UnlockMapManager> {
  COMPONENT(UnlockMapManager, KaltoSingleton<UnlockMapManager>)
 public:
  void OnUnlockMapClick();
};

}  // namespace game
