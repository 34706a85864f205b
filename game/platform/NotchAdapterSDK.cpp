#include "game/platform/NotchAdapterSDK.h"

#include "engine/core/Log.h"

namespace game {

void NotchAdapterSDK::InitNotchAdapterSDK() { NotBuilt("NotchAdapterSDK::InitNotchAdapterSDK"); }
bool NotchAdapterSDK::IsNotchEnable() {
  NotBuilt("NotchAdapterSDK::IsNotchEnable");
  return false;
}

}  // namespace game
