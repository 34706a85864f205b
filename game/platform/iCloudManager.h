#pragma once
#include "game/core/Singleton.h"

namespace game {

// Carries the save and the photos between this phone and the player's cloud.
class iCloudManager : public Singleton<iCloudManager> {
  COMPONENT(iCloudManager, Singleton<iCloudManager>)
};

}  // namespace game
