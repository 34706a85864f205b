#pragma once

namespace game {

// Messages of the gifts for purchases.
struct RechargeGiftEventKey {
  // The player got something that such a gift may hold.
  static constexpr const char* RECHARGE_DATA_CHANGE = "RechargeGiftEventKey_RECHARGE_DATA_CHANGE";
};

}  // namespace game
