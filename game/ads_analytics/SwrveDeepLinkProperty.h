#pragma once

namespace game {

// Saved counts by which campaigns open a page of the game.
struct SwrveDeepLinkProperty {
  static constexpr const char* TRIGER_PROPERTY_CASHCOW = "Deeplink_cashCow";
  static constexpr const char* TRIGER_PROPERTY_REVIVEBIRD = "Deeplink_reviveBird";
  static constexpr const char* TRIGER_PROPERTY_LUCKYLAMB = "Deeplink_luckyLamb";
  static constexpr const char* TRIGER_PROPERTY_RMADIAP = "Deeplink_rmAdIap";
  static constexpr const char* TRIGER_PROPERTY_UNLOCK_POINT = "Deeplink_unlockPoint";
  static constexpr const char* TRIGER_PROPERTY_MAP = "Deeplink_map";
  static constexpr const char* TRIGER_PROPERTY_GO_SHOP_COIN = "DeepLink_Coin";
  static constexpr const char* TRIGER_PROPERTY_GO_SHOP_ANIMAL = "DeepLink_Animal";
  static constexpr const char* TRIGER_PROPERTY_GO_SHOP_MAP = "DeepLink_Map";
};

}  // namespace game
