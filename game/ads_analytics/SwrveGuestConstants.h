#pragma once

namespace game {

// What analytics call players who have not said who they are.
struct SwrveGuestConstants {
  static constexpr const char* EVENT_DEMO = "demo";
  static constexpr const char* PV_PAY_MEAU = "pay_meau";
  static constexpr const char* PV_TIME_OUT = "time_out";
};

}  // namespace game
