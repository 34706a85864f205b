#pragma once
#include "game/core/Singleton.h"

namespace game {

// Starts the publisher's SDK with the game scene and answers what the phone can do.
class KaltoSDKManager : public Singleton<KaltoSDKManager> {
  COMPONENT(KaltoSDKManager, Singleton<KaltoSDKManager>)
};

}  // namespace game
