#include "game/core/KaltoNumbersUtils.h"

#include <strings.h>

#include <algorithm>
#include <optional>
#include <string_view>

#include "engine/core/Numbers.h"

namespace game {
namespace {

bool IsBlank(char c) { return c == ' ' || (c >= '\t' && c <= '\r'); }
bool IsDigit(char c) { return c >= '0' && c <= '9'; }
bool IsSign(char c) { return c == '+' || c == '-'; }

std::string_view Trim(std::string_view text) {
  while (!text.empty() && IsBlank(text.front())) text.remove_prefix(1);
  while (!text.empty() && IsBlank(text.back())) text.remove_suffix(1);
  return text;
}

// "1,000.50-" becomes "-1000.5": its sign first, no groups, no zeros at the end of the fraction.
std::optional<std::string> Plain(std::string_view text) {
  text = Trim(text);
  char sign = '+';
  if (!text.empty() && IsSign(text.front())) {
    sign = text.front();
    text.remove_prefix(1);
  } else if (!text.empty() && IsSign(text.back())) {
    sign = text.back();
    text = Trim(text.substr(0, text.size() - 1));
  }
  std::string whole, fraction;
  bool point = false;
  for (const char c : text) {
    if (IsDigit(c))
      (point ? fraction : whole) += c;
    else if (c == '.' && !point)
      point = true;
    else if (c != ',' || point || whole.empty())
      return std::nullopt;
  }
  if (whole.empty() && fraction.empty()) return std::nullopt;
  while (fraction.ends_with('0')) fraction.pop_back();
  whole.erase(0, std::min(whole.find_first_not_of('0'), whole.size()));
  if (whole.empty()) whole += '0';
  if (!fraction.empty()) whole += "." + fraction;
  return sign == '-' && whole != "0" ? "-" + whole : whole;
}

template <class T>
T Whole(const std::string& text, T otherwise = 0) {
  const std::optional<std::string> plain = Plain(text);
  return plain ? Parse<T>(*plain).value_or(otherwise) : otherwise;
}

template <class T>
T Fraction(const std::string& text, T otherwise = 0) {
  std::string_view number = Trim(text);
  if (number.starts_with('+') && !number.starts_with("+-")) number.remove_prefix(1);
  return Parse<T>(number).value_or(otherwise);
}

}  // namespace

bool KaltoNumbersUtils::ToBool(const std::string& text) {
  return strcasecmp(std::string(Trim(text)).c_str(), "true") == 0;
}
uint8_t KaltoNumbersUtils::ToByte(const std::string& text) {
  const std::string_view number = Trim(text);
  const bool plain = !number.empty() && IsDigit(number.back()) &&
                     number.find_first_of(".,") == std::string_view::npos;
  return plain ? Whole<uint8_t>(text) : uint8_t{0};
}
int8_t KaltoNumbersUtils::ToSbyte(const std::string& text) { return Whole<int8_t>(text); }
int16_t KaltoNumbersUtils::ToShort(const std::string& text) { return Whole<int16_t>(text); }
uint16_t KaltoNumbersUtils::ToUShort(const std::string& text) { return Whole<uint16_t>(text); }
int32_t KaltoNumbersUtils::ToInt(const std::string& text, int32_t otherwise) {
  return Whole<int32_t>(text, otherwise);
}
uint32_t KaltoNumbersUtils::ToUInt(const std::string& text) { return Whole<uint32_t>(text); }
int64_t KaltoNumbersUtils::ToLong(const std::string& text) { return Whole<int64_t>(text); }
uint64_t KaltoNumbersUtils::ToULong(const std::string& text) { return Whole<uint64_t>(text); }
double KaltoNumbersUtils::ToDecimal(const std::string& text) { return Whole<double>(text); }
float KaltoNumbersUtils::ToFloat(const std::string& text, float otherwise) {
  return Fraction<float>(text, otherwise);
}
double KaltoNumbersUtils::ToDouble(const std::string& text) { return Fraction<double>(text); }

}  // namespace game
