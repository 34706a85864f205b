#pragma once

namespace game {

// What analytics call advertisements that stand in the zoo.
struct SwrveAdmixConstants {
  static constexpr const char* EVENT_ADMIX = "admix";
  static constexpr const char* PK_ADMIX = "admix_ad";
};

}  // namespace game
