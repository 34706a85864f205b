#pragma once

namespace game {

// What analytics call players who lack coins or energy.
struct WillToPayEventConstants {
  static constexpr const char* SWRVE_EVENT_LACK_OF_CURRENCY = "WillToPay.Lack_Of_Currency";
  static constexpr const char* LABEL_LACK_OF_COIN = "Lack_Of_Coin";
  static constexpr const char* LABEL_LACK_OF_ENERGY = "Lack_Of_Energy";
  static constexpr const char* CLICK_TO_SHOP = "Click_To_Shop";
  static constexpr const char* CLICK_CANCEL = "Click_Cancel";
};

}  // namespace game
