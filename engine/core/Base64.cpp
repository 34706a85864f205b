#include "engine/core/Base64.h"

#include <algorithm>
#include <array>
#include <cstdint>

namespace engine {
namespace {
constexpr std::string_view kLetters =
    "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/";

constexpr std::array<int8_t, 256> kValues = [] {
  std::array<int8_t, 256> values{};
  values.fill(-1);
  for (size_t i = 0; i < kLetters.size(); ++i)
    values[static_cast<uint8_t>(kLetters[i])] = static_cast<int8_t>(i);
  return values;
}();
}  // namespace

std::string Base64Encode(std::string_view bytes) {
  std::string text((bytes.size() + 2) / 3 * 4, '=');
  char* out = text.data();
  const auto add = [&](uint32_t group, int letters) {
    for (int i = 0; i < letters; ++i) *out++ = kLetters[group >> (18 - 6 * i) & 63];
  };
  const auto* in = reinterpret_cast<const uint8_t*>(bytes.data());
  size_t left = bytes.size();
  for (; left >= 3; left -= 3, in += 3)
    add(static_cast<uint32_t>(in[0] << 16 | in[1] << 8 | in[2]), 4);
  if (left > 0) add(static_cast<uint32_t>(in[0] << 16 | (left > 1 ? in[1] << 8 : 0)), left + 1);
  return text;
}

std::string Base64Decode(std::string_view text) {
  std::string bytes;
  bytes.reserve(text.size() / 4 * 3);
  uint32_t group = 0;
  int letters = 0, padding = 0;
  for (const char c : text) {
    if (c == ' ' || c == '\n' || c == '\r' || c == '\t') continue;
    if (c == '=') {
      ++padding;
      continue;
    }
    const int value = kValues[static_cast<uint8_t>(c)];
    if (value < 0 || padding > 0) return {};
    group = group << 6 | static_cast<uint32_t>(value);
    if (++letters % 4 == 0)
      for (int shift = 16; shift >= 0; shift -= 8) bytes += static_cast<char>(group >> shift);
  }
  const int left = letters % 4;
  if (left == 1 || padding != (4 - left) % 4) return {};
  if (left > 1) bytes += static_cast<char>(group >> (left == 2 ? 4 : 10));
  if (left == 3) bytes += static_cast<char>(group >> 2);
  return bytes;
}

std::string Base64Rescue(std::string_view text) {
  std::string letters(text.substr(0, text.find_last_not_of('=') + 1));
  for (char& c : letters)
    if (kValues[static_cast<uint8_t>(c)] < 0) c = 'A';
  letters.resize(letters.size() / 4 * 4);
  return Base64Decode(letters);
}

}  // namespace engine
