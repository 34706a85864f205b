#pragma once

namespace game {

// The publisher's advertisements.
struct KaltoNxoAds {
  static bool VideoIsReady();  // one that pays
};

}  // namespace game
