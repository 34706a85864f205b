/*
 * Holds fixed texts, in five groups of the same shape: one dotted name, then show, click, success,
 * failed and skip. Three click names for the attribution service and one name that is not sent on
 * stand at the end. The texts are what reports are counted under, so a changed letter would start
 * a new count beside the old one.
 */
#pragma once

namespace game {

// What analytics call rewarded videos and the other advertisements.
struct AdvertingAnalyticConstants {
  // The dotted name is the group's common stem behind "Advert.Vedio."; the five plain names below
  // repeat that stem and add what happened.
  static constexpr const char* SWRVE_EVENT_VISIT_DOUBLE_REWARD =
      "Advert.Vedio.Advertising_Visit_Double_Reward";
  static constexpr const char* VISIT_DOUBLE_REWARD_SHOW = "Advertising_Visit_Double_Reward_Show";
  static constexpr const char* VISIT_DOUBLE_REWARD_CLICK = "Advertising_Visit_Double_Reward_Click";
  static constexpr const char* VISIT_DOUBLE_REWARD_SUCCESS =
      "Advertising_Visit_Double_Reward_Success";
  // "Vedio" is spelled this way in the constants and in their texts alike, so a search for "Video"
  // misses them.
  static constexpr const char* VISIT_DOUBLE_REWARD_VEDIO_FAILED =
      "Advertising_Visit_Double_Reward_Vedio_Failed";
  static constexpr const char* VISIT_DOUBLE_REWARD_VEDIO_SKIP =
      "Advertising_Visit_Double_Reward_Vedio_Skip";
  static constexpr const char* SWRVE_EVENT_REFRESH_MISSION_REWARD =
      "Advert.Vedio.Advertising_Refresh_Mission_Reward";
  static constexpr const char* REFRESH_MISSION_REWARD_SHOW =
      "Advertising_Refresh_Mission_Reward_Show";
  static constexpr const char* REFRESH_MISSION_REWARD_CLICK =
      "Advertising_Refresh_Mission_Reward_Click";
  static constexpr const char* REFRESH_MISSION_REWARD_SUCCESS =
      "Advertising_Refresh_Mission_Reward_Success";
  static constexpr const char* REFRESH_MISSION_REWARD_VEDIO_FAILED =
      "Advertising_Refresh_Mission_Reward_Vedio_Failed";
  static constexpr const char* REFRESH_MISSION_REWARD_VEDIO_SKIP =
      "Advertising_Refresh_Mission_Reward_Vedio_Skip";
  // This group has no click name for the attribution service further down, and neither has the
  // changed mission reward.
  static constexpr const char* SWRVE_EVENT_GENERATE_DOUBLE_COIN =
      "Advert.Vedio.Advertising_Generate_Double_Coin";
  static constexpr const char* GENERATE_DOUBLE_COIN_SHOW = "Advertising_Generate_Double_Coin_Show";
  static constexpr const char* GENERATE_DOUBLE_COIN_CLICK =
      "Advertising_Generate_Double_Coin_Click";
  static constexpr const char* GENERATE_DOUBLE_COIN_SUCCESS =
      "Advertising_Generate_Double_Coin_Success";
  static constexpr const char* GENERATE_DOUBLE_COIN_VEDIO_FAILED =
      "Advertising_Generate_Double_Coin_Vedio_Failed";
  static constexpr const char* GENERATE_DOUBLE_COIN_VEDIO_SKIP =
      "Advertising_Generate_Double_Coin_Vedio_Skip";
  // Kept apart from the refreshed mission reward above: the two groups share no text, so their
  // counts do not mix.
  static constexpr const char* SWRVE_EVENT_CHANGED_MISSION_REWARD =
      "Advert.Vedio.Advertising_Changed_Mission_Reward";
  static constexpr const char* CHANGED_MISSION_REWARD_SHOW =
      "Advertising_Changed_Mission_Reward_Show";
  static constexpr const char* CHANGED_MISSION_REWARD_CLICK =
      "Advertising_Changed_Mission_Reward_Click";
  static constexpr const char* CHANGED_MISSION_REWARD_SUCCESS =
      "Advertising_Changed_Mission_Reward_Success";
  static constexpr const char* CHANGED_MISSION_REWARD_VEDIO_FAILED =
      "Advertising_Changed_Mission_Reward_Vedio_Failed";
  static constexpr const char* CHANGED_MISSION_REWARD_VEDIO_SKIP =
      "Advertising_Changed_Mission_Reward_Vedio_Skip";
  // The shortest stem. Code that builds a name from its parts must still arrive at exactly these
  // texts.
  static constexpr const char* SWRVE_EVENT_RELIVE = "Advert.Vedio.Advertising_Relive";
  static constexpr const char* RELIVE_SHOW = "Advertising_Relive_Show";
  static constexpr const char* RELIVE_CLICK = "Advertising_Relive_Click";
  static constexpr const char* RELIVE_SUCCESS = "Advertising_Relive_Success";
  static constexpr const char* RELIVE_VEDIO_FAILED = "Advertising_Relive_Vedio_Failed";
  static constexpr const char* RELIVE_VEDIO_SKIP = "Advertising_Relive_Vedio_Skip";
  static constexpr const char* APPFLYER_VISIT_DOUBLE_REWARD_CLICK =
      "AF_AD_Visit_Double_Reward_Click";
  // The constant leaves out "Refresh", but its text has it: this click belongs with the
  // REFRESH_MISSION_REWARD group, not with the changed one.
  static constexpr const char* APPFLYER_MISSION_REWARD_CLICK = "AF_AD_Refresh_Mission_Reward_Click";
  static constexpr const char* APPFLYER_RELIVE_CLICK = "AF_AD_Relive_Click";
  // CustomAnalytic compares a posted name with this text and drops the message when they are
  // equal, so both sides must use this constant.
  static constexpr const char* ADVERT_SHOW_VIDEO = "Advert_Show_Video";  // stays in the game
};

}  // namespace game
