#pragma once
#include <cstdint>
#include <string>

#include "game/Game.h"

namespace game {

// Numbers out of tables and online texts, the same in every language of the device. Blanks around
// them don't matter; a text that holds no such number, or one too great for the type, gives the
// other value.
struct KaltoNumbersUtils {
  static bool ToBool(const std::string& text);  // "true" in any case
  static uint8_t ToByte(const std::string& text);

  // "1,000", "7-" and "12.00" are whole numbers too; "12.5" is none.
  static int8_t ToSbyte(const std::string& text);
  static int16_t ToShort(const std::string& text);
  static uint16_t ToUShort(const std::string& text);
  static int32_t ToInt(const std::string& text, int32_t otherwise = 0);
  static uint32_t ToUInt(const std::string& text);
  static int64_t ToLong(const std::string& text);
  static uint64_t ToULong(const std::string& text);
  static double ToDecimal(const std::string& text);

  // With a point and an exponent, but no commas: "1.5e3".
  static float ToFloat(const std::string& text, float otherwise = 0);
  static double ToDouble(const std::string& text);
};

}  // namespace game
