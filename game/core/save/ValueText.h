#pragma once
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

#include "engine/core/Numbers.h"

namespace game {

// The text forms of saved values, the same in every language of the device. Numbers with a fraction
// have the fewest digits that read back to the same number, and an exponent (1E+20) only where it
// is shorter than the zeros.
std::string ToValueText(bool v);
std::string ToValueText(int32_t v);
std::string ToValueText(uint32_t v);
std::string ToValueText(float v);
std::string ToValueText(double v);
inline const std::string& ToValueText(const std::string& v) { return v; }

// None when the text does not hold such a value.
template <class T>
std::optional<T> FromValueText(const std::string& text) {
  return engine::Parse<T>(text);
}
template <>
std::optional<bool> FromValueText(const std::string& text);
template <>
std::optional<std::string> FromValueText(const std::string& text);

// Length as the merge rules count it: characters beyond the basic plane count twice.
size_t Utf16Length(std::string_view utf8);

}  // namespace game
