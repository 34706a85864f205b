#pragma once

namespace game {

// What analytics call decorations, by their place on the airship.
struct SwrveDecorationConstants {
  static constexpr const char* EVENT_ORNAMENT = "ornament";
  static constexpr const char* PK_GATE = "gate";
  static constexpr const char* PK_STERN_CENTER = "stern_center";
  static constexpr const char* PK_BOW = "bow";
  static constexpr const char* PK_STERN_1 = "stern_1";
  static constexpr const char* PK_STERN_2 = "stern_2";
  static constexpr const char* PK_HABITAT = "habitat";
  static constexpr const char* PK_TO_REPLACE = "to_replace";
  static constexpr const char* PK_TO_EXCHANGE = "to_exchange";
};

}  // namespace game
