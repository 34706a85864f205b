#pragma once

namespace game {

// What analytics call details of campaign events.
struct SwrvePreloadKey {
  static constexpr const char* AREA_ID = "Area_ID";
  static constexpr const char* USER_PROPERTY_UNLOCK_AREA_LEVEL = "User_Level";
  static constexpr const char* ADVERT_VISIT_DOUBLE_SECOND_EVENTS = "Visit_Double_Second_Events";
  static constexpr const char* REFRESH_MISSION_SECOND_EVENTS = "Refresh_Mission_Second_Events";
  static constexpr const char* GENERATE_DOUBLE_COIN_SECOND_EVENTS =
      "Generate_Double_Coin_Second_Events";
  static constexpr const char* CHANGED_MISSION_SECOND_EVENTS = "Changed_Mission_Second_Events";
  static constexpr const char* RELIVE_SECOND_EVENTS = "Relive_Second_Events";
};

}  // namespace game
