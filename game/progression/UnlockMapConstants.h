#pragma once

namespace game {

// What analytics call areas by the way they were opened.
struct UnlockMapConstants {
  static constexpr const char* EVENT_UNLOCK_MAP = "Unlock_Map";
  static constexpr const char* EVENT_BUY_LABEL = "Iap_Buy";
  static constexpr const char* EVENT_NORMAL_UNLOCK_LABEL = "Normal_Unlock";
  static constexpr const char* SWRVE_EVENT_UNLOCK_MAP = "Unlock_Map";
  static constexpr const char* APPFLYER_BUY_ANY_AREA = "AF_Buy_Any_Area";
};

}  // namespace game
