#pragma once

namespace game {

// What analytics call the gift for a purchase.
struct SwrveRechargeGiftConstants {
  static constexpr const char* EVENT_RECHARGE_GIFT_EVENT = "rechargegift";
  static constexpr const char* PK_RECHARGE_HOME_CLICK = "recharge_gift_button";
  static constexpr const char* PK_GO_STORE_CLICK = "go_store";
  static constexpr const char* PK_GET_REWARD = "get_reward";
  static constexpr const char* PK_RECHARGE_GIFT_BUY = "recharge_gift_buy";
  static constexpr const char* PK_RECHARGE_DISPLAY = "recharge_display";
};

}  // namespace game
