#include "game/core/save/ValueText.h"

#include <strings.h>

#include <charconv>
#include <cmath>
#include <limits>

namespace game {
namespace {

template <class T>
std::string Digits(T v) {
  char text[24];
  return {text, std::to_chars(text, text + sizeof text, v).ptr};
}

template <class T>
std::string Shortest(T v) {
  if (std::isnan(v)) return "NaN";
  if (std::isinf(v)) return v > 0 ? "Infinity" : "-Infinity";
  if (v == 0) return "0";
  char text[40];
  const char* end = std::to_chars(text, text + sizeof text, v, std::chars_format::scientific).ptr;
  // "-1.2345e+06": sign, digits, exponent
  std::string sign, digits;
  const char* at = text;
  if (*at == '-') sign = *at++;
  for (; *at != 'e'; ++at)
    if (*at != '.') digits += *at;
  ++at;
  if (*at == '+') ++at;
  int exponent = 0;
  std::from_chars(at, end, exponent);

  constexpr int kShort = std::numeric_limits<T>::digits10 + (sizeof(T) == 4 ? 1 : 0);
  const int count = static_cast<int>(digits.size());
  const int precision = count <= kShort ? kShort : kShort + 2;
  if (exponent >= precision || exponent <= -5) {
    std::string power = std::to_string(std::abs(exponent));
    if (power.size() < 2) power.insert(0, "0");
    if (count > 1) digits.insert(1, ".");
    return sign + digits + (exponent < 0 ? "E-" : "E+") + power;
  }
  if (exponent < 0)
    return sign + "0." + std::string(static_cast<size_t>(-exponent - 1), '0') + digits;
  if (count <= exponent + 1)
    return sign + digits + std::string(static_cast<size_t>(exponent + 1 - count), '0');
  return sign + digits.insert(static_cast<size_t>(exponent + 1), ".");
}

}  // namespace

std::string ToValueText(bool v) { return v ? "True" : "False"; }
std::string ToValueText(int32_t v) { return Digits(v); }
std::string ToValueText(uint32_t v) { return Digits(v); }
std::string ToValueText(float v) { return Shortest(v); }
std::string ToValueText(double v) { return Shortest(v); }

template <>
std::optional<bool> FromValueText(const std::string& text) {
  if (strcasecmp(text.c_str(), "true") == 0) return true;
  if (strcasecmp(text.c_str(), "false") == 0) return false;
  return std::nullopt;
}
template <>
std::optional<std::string> FromValueText(const std::string& text) {
  return text;
}

size_t Utf16Length(std::string_view utf8) {
  size_t length = 0;
  for (const char c : utf8) {
    const auto byte = static_cast<unsigned char>(c);
    if ((byte & 0xc0) != 0x80) length += byte >= 0xf0 ? 2 : 1;
  }
  return length;
}

}  // namespace game
