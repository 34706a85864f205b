/*
 * Fixed texts for reports about breeding; they are data, not labels for the reader, so their
 * spelling counts.
 */
#pragma once

namespace game {

// What analytics call breeding and what comes of it.
struct BirthConstants {
  static constexpr const char* BIRTH_UI = "Social_Birth_Ui";
  static constexpr const char* BIRTH_SHARE = "Social_Birth_ShareBtn";
  static constexpr const char* BIRTH_SHARE_SUCCESS = "Social_Birth_Share_Success";
  // Here and in the last two names the text says "Brith" while the constant says BIRTH.
  static constexpr const char* BIRTH_SPEEDUP = "Brith_SpeedUP";
  static constexpr const char* BIRTH_SPEEDUP_MAIN = "Main";
  static constexpr const char* BIRTH_SPEEDUP_ENDGAME = "EndGame";
  static constexpr const char* BIRTH_FOLLOW = "Brith_Follow";
  static constexpr const char* BIRTH_CHECK = "Brith_Check";
};

}  // namespace game
