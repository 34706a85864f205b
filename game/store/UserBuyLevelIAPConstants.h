#pragma once

namespace game {

// What analytics call purchases when they ask at which level players make them.
struct UserBuyLevelIAPConstants {
  static constexpr const char* CASH_COW = "Level_Cash_Cow";
  static constexpr const char* MISSION_MULE = "Level_Mission_Mule";
  static constexpr const char* REVIVE_BIRD = "Level_Revive_Bird";
  static constexpr const char* ANIMAL = "Level_Animal";
  static constexpr const char* COIN_1000 = "Level_Coin1000";
  static constexpr const char* COIN_6000 = "Level_Coin6000";
  static constexpr const char* COIN_15000 = "Level_Coin15000";
  static constexpr const char* BUNDLE_CASH_COW = "Level_Bundle_Cash_Cow";
  static constexpr const char* BUNDLE_MISSION_MULE = "Level_Bundle_Mission_Mule";
  static constexpr const char* BUNDLE_REVIVE_BIRD = "Level_Bundle_Revive_Bird";
  static constexpr const char* BUNDLE_NEW_USER = "Level_Bundle_New_User";
  static constexpr const char* BUNDLE_SPECIAL_ANIMAL = "Level_Bundle_Special_Animal";
  static constexpr const char* LUCKY_LAMB = "Level_Lucky_Lamb";
  static constexpr const char* BUNDLE_LUCKY_LAMB = "Level_Bundle_Lucky_Lamb";
};

}  // namespace game
