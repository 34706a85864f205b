#pragma once

namespace game {

// What analytics call earning and spending coins.
struct VirtualCurrencyEventConstants {
  static constexpr const char* SWRVE_EVENT_VIRTUAL_CURRENCY_GET = "VirtualCurrency.Get";
  static constexpr const char* SWRVE_EVENT_VIRTUAL_CURRENCY_COST = "VirtualCurrency.Cost";
  static constexpr const char* SWRVE_EVENT_VIRTUAL_CURRENCY_BUY_ENERGY =
      "VirtualCurrency.Buy_Energy";
  static constexpr const char* LABEL_COIN_BREEDING_COST = "Coin_Breeding_Cost";
  static constexpr const char* LABEL_COIN_BUY_ENERGY = "Coin_Buy_Energy_";
};

}  // namespace game
