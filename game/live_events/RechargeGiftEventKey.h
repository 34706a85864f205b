#pragma once

namespace game {

// Messages of the gifts for purchases.
struct RechargeGiftEventKey {
  // The player got something that such a gift may hold, or its time is over.
  static constexpr const char* RECHARGE_DATA_CHANGE = "RechargeGiftEventKey_RECHARGE_DATA_CHANGE";
  // The shop has opened.
  static constexpr const char* SHOP_UI_REFRESH = "RechargeGiftEventKey_SHOP_UI_REFRESH";
};

}  // namespace game
