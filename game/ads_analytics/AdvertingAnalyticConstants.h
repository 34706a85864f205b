#pragma once

namespace game {

// What analytics call rewarded videos.
struct AdvertingAnalyticConstants {
  static constexpr const char* ADS_VIDEO = "advertising_video";
  static constexpr const char* SWRVE_EVENT_RELIVE = "Advert.Vedio.Advertising_Relive";
  static constexpr const char* RELIVE_SHOW = "Advertising_Relive_Show";
  static constexpr const char* RELIVE_CLICK = "Advertising_Relive_Click";
  static constexpr const char* VISIT_DOUBLE_REWARD_SHOW = "Advertising_Visit_Double_Reward_Show";
  static constexpr const char* SWRVE_EVENT_VISIT_DOUBLE_REWARD =
      "Advert.Vedio.Advertising_Visit_Double_Reward";
  static constexpr const char* APPFLYER_RELIVE_CLICK = "AF_AD_Relive_Click";
  static constexpr const char* REFRESH_MISSION_REWARD_SHOW =
      "Advertising_Refresh_Mission_Reward_Show";
  static constexpr const char* CHANGED_MISSION_REWARD_SHOW =
      "Advertising_Changed_Mission_Reward_Show";
  static constexpr const char* GENERATE_DOUBLE_COIN_SHOW = "Advertising_Generate_Double_Coin_Show";
};

}  // namespace game
