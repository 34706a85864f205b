#pragma once

namespace game {

// What analytics call hats.
struct HatAnalyticConstants {
  static constexpr const char* HAT_MAIN_IN = "Hat_main_in";
  static constexpr const char* HAT_MAIN_SELECT = "Hat_main_select";
  static constexpr const char* HAT_ZOO_CHECK = "Hat_zoo_check";
  static constexpr const char* HAT_UNLOCK_SHOW = "Hat_unlock_show";
  static constexpr const char* HAT_UNLOCK_EQUIP = "Hat_unlock_equip";
  static constexpr const char* HAT_UNLOCK_SHATE_BTN = "Hat_unlock_shareBtn";
  static constexpr const char* HAT_UNLOCK_SHATE_CUCCESS = "Hat_unlock_share_success";
  static constexpr const char* HAT_CHILDRENDAY_IN = "Hat_ChildrenDay_In";
  static constexpr const char* Hat_CHILDRENDAY_GET = "Hat_ChildrenDay_Get";
  static constexpr const char* Hat_CHILDRENDAY_BACK = "Hat_ChildrenDay_Back";
  static constexpr const char* Hat_CHILDRENDAY_EXIT = "Hat_ChildrenDay_Exit";
  static constexpr const char* APPFLYER_OPEN_HAT_UI = "AF_Open_Hat_Ui";
};

}  // namespace game
