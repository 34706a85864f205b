#pragma once

namespace game {

// What analytics call the offer of the cat and the dog.
struct SwrveEpicCatDogConstants {
  static constexpr const char* PK_SHOP_GO_CLICK = "shop_go";
  static constexpr const char* PK_CAT_DOG_BUY_CLICK = "catdog_buy";
  static constexpr const char* PK_CAT_BUY_CLICK = "cat_buy";
  static constexpr const char* PK_DOG_BUY_CLICK = "dog_buy";
};

}  // namespace game
