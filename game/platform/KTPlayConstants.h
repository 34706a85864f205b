#pragma once

namespace game {

// The words of links that lead into the game, from the players' forum and from campaigns.
struct KTPlayConstants {
  static constexpr const char* DEEP_LINK_STORE = "go_store";
  static constexpr const char* DEEP_LINK_MAP = "go_map";
  static constexpr const char* DEEP_LINK_SHOP = "go_shop_";  // and a page of the store
  static constexpr const char* DEEP_LINK_SALE = "go_sale";
};

}  // namespace game
