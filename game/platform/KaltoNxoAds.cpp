#include "game/platform/KaltoNxoAds.h"

#include "engine/core/Log.h"

namespace game {

bool KaltoNxoAds::VideoIsReady() {
  engine::NotBuilt("KaltoNxoAds::VideoIsReady");
  return false;
}

}  // namespace game
