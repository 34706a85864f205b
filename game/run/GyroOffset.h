#pragma once
#include "game/core/Singleton.h"

namespace game {

// Tilts its object with the device, or with the pointer.
class GyroOffset : public Singleton<GyroOffset> {
  COMPONENT(GyroOffset, Singleton<GyroOffset>)
};

}  // namespace game
