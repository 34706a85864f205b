#pragma once

namespace game {

// What analytics call sharing, renaming and pictures.
struct SocialAnalyticConstants {
  static constexpr const char* ENTER_KTPLAY_COUNT = "Social_Enter_Ktplay_Count";
  static constexpr const char* APPFLYER_ENTER_KTPLAY_COUNT = "AF_Enter_Ktplay_Count";
  static constexpr const char* CATCH_SUCCESS_UI_SHOW = "Social_Catch_Success_Ui";
  static constexpr const char* CATCH_SUCCESS_CLICK_SHARE_BTN =
      "Social_Catch_Success_Click_ShareBtn";
  static constexpr const char* CATCH_SUCCESS_CLICK_SUCCESS = "Social_Catch_Success_Click_Success";
  static constexpr const char* NEW_RECORD_UI_SHOW = "Social_New_Record_Ui";
  static constexpr const char* NEW_RECORD_CLICK_SHARE = "Social_New_Record_Click_ShareBtn";
  static constexpr const char* NEW_RECORD_CLICK_SUCCESS = "Social_New_Record_Click_Success";
  static constexpr const char* RESULT_TAME_ANIMAL_UI_SHOW = "Social_Result_Tame_Animal_Ui";
  static constexpr const char* RESULT_TAME_ANIMAL_CLICK_SHARE =
      "Social_Result_Tame_Animal_Click_ShareBtn";
  static constexpr const char* RENAME_BUTTON_CLICK = "Social_Rename_Button_Click";
  static constexpr const char* TAKE_PICTURE_CLICK = "Social_Take_picture";
  static constexpr const char* KT_INTERSTITIALSTATE_DIDFINISH = "Social_Ktplay_IMT";
  static constexpr const char* KT_INTERSTITIALSTATE_WILLAPPEAR = "Social_Ktplay_IMF";
};

}  // namespace game
