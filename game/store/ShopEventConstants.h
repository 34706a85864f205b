#pragma once

namespace game {

// What analytics call the ways into the shop.
struct ShopEventConstants {
  static constexpr const char* SWRVE_EVENT_IAP_TRADER = "IAP.Trader";
  static constexpr const char* SWRVE_EVENT_IAP_BUY = "IAP.Buy";
  static constexpr const char* EVENT_SHOP_CLICK = "Shop_Click";
  static constexpr const char* LABEL_CLICK_MAIN = "Main";
  static constexpr const char* LABEL_CLICK_MENU = "Menu";
  static constexpr const char* LABEL_CLICK_LACK_COIN = "Lackcoin";
  static constexpr const char* LABEL_CLICK_KT_DEEPLINK = "KT";
  static constexpr const char* LABEL_CLICK_BUILDING = "Building";
  static constexpr const char* LABEL_CLICK_LACK_ENERGY = "Lack_Energy_Play";
  static constexpr const char* LABEL_CLICK_OTHER_SALE = "SaleButton";
};

}  // namespace game
