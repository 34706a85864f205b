#pragma once

namespace game {

// Messages of the new year's exchange.
struct CNYGiftExchangeEvent {
  static constexpr const char* CNY_CLOSE_EXCHANGE_UI = "CNY_CLOSE_EXCHANGE_UI";
};

}  // namespace game
