#pragma once

namespace game {

// What analytics call things sold in place of a video. The first four follow a product's id.
struct ChinaAdToIapConstants {
  static constexpr const char* IAP_SHOW = "_Show";
  static constexpr const char* IAP_SUCCESS = "_Success";
  static constexpr const char* COIN_SHOW = "_Coin_Show";
  static constexpr const char* COIN_SUCCESS = "_Coin_Success";
  static constexpr const char* IAP_REVIVE_SHOW = "iap_revive_show";
};

}  // namespace game
