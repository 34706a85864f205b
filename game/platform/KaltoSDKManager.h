#pragma once
#include "engine/app/Device.h"
#include "game/core/Singleton.h"

namespace game {

// Starts the publisher's SDK with the game scene and answers what the phone can do.
class KaltoSDKManager : public Singleton<KaltoSDKManager> {
  COMPONENT(KaltoSDKManager, Singleton<KaltoSDKManager>)
 public:
  static bool HasNetwork() { return Device::networkReachable(); }
};

}  // namespace game
