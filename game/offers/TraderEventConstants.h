#pragma once

namespace game {

// What analytics call the trader.
struct TraderEventConstants {
  static constexpr const char* EVENT_ANIMAL_VERIANT_META = "zoo_trasfer_in";
  static constexpr const char* EVENT_TRADER_CLICK = "zoo_trasfer_click";
  static constexpr const char* EVENT_TRADER_GOGET_CLICK = "trasfer_goget_click";
  static constexpr const char* EVENT_TRADER_BUY_IAP_REQUEST = "Trader_Buy_Request";
  static constexpr const char* EVENT_TRADER_BUY_IAP_SUCCESS = "Trader_Buy_Success";
  static constexpr const char* APPFLYER_UNLOCK_TRADER = "AF_Unlock_Trader";
};

}  // namespace game
