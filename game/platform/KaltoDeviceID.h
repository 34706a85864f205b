#pragma once
#include <string>

#include "engine/app/Device.h"
#include "game/Game.h"

namespace game {

// By which the services know this phone.
struct KaltoDeviceID {
  static std::string GerDeviceID() { return Device::uniqueId(); }
};

}  // namespace game
