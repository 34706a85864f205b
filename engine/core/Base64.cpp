#include "engine/core/Base64.h"

#include <openssl/evp.h>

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
  EVP_EncodeBlock(reinterpret_cast<uint8_t*>(text.data()),  // ends it with a 0, as strings do
                  reinterpret_cast<const uint8_t*>(bytes.data()), static_cast<int>(bytes.size()));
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
