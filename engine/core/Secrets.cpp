#include "engine/core/Secrets.h"

#include <algorithm>
#include <cctype>
#include <string_view>

#include "engine/core/Letters.h"

namespace engine {
namespace {

constexpr size_t kLongest = 2000;  // saves and photos travel in answers too
constexpr std::string_view kSecret[] = {"token",  "signature", "receipt",       "purchasedata",
                                        "secret", "password",  "authorization", "appkey",
                                        "apikey", "publickey", "privatekey",    "regioncode"};

bool IsSecret(std::string_view key) {
  std::string plain;
  for (const char c : Lowercase(std::string(key)))
    if (std::isalnum(static_cast<unsigned char>(c))) plain += c;
  return std::any_of(std::begin(kSecret), std::end(kSecret),
                     [&](std::string_view word) { return plain.find(word) != std::string::npos; });
}

// A text inside a JSON text has its quotes written \", one inside that \\\", and so on. Gives the
// place of the quote that ends a text whose first quote had `slashes` before it.
size_t EndOfText(std::string_view text, size_t at, size_t slashes) {
  size_t before = 0;
  for (; at < text.size(); ++at) {
    if (text[at] == '"' && (before < slashes || before % (2 * (slashes + 1)) == slashes))
      return at - std::min(before, slashes);
    before = text[at] == '\\' ? before + 1 : 0;
  }
  return at;
}

}  // namespace

std::string WithoutSecrets(const std::string& whole) {
  size_t length = std::min(whole.size(), kLongest);
  while (length < whole.size() && (whole[length] & 0xC0) == 0x80) --length;  // a whole letter
  const std::string_view text = std::string_view(whole).substr(0, length);
  const auto skip = [&](size_t at, auto&& fits) {
    while (at < text.size() && fits(text[at])) ++at;
    return at;
  };
  const auto isBlank = [](char c) { return std::isspace(static_cast<unsigned char>(c)) != 0; };
  const auto isSlash = [](char c) { return c == '\\'; };

  std::string shown;
  size_t copied = 0;
  for (size_t key = 0; key < text.size();) {
    const auto isWord = [](char c) {
      return std::isalnum(static_cast<unsigned char>(c)) || c == '_' || c == '-' || c == '.';
    };
    key = skip(key, [&](char c) { return !isWord(c); });
    const size_t keyEnd = skip(key, isWord);
    const std::string_view word = text.substr(key, keyEnd - key);
    key = keyEnd;
    size_t at = skip(keyEnd, isSlash);
    if (at >= text.size() || text[at] != '"') continue;
    at = skip(at + 1, isBlank);
    if (at >= text.size() || text[at] != ':' || !IsSecret(word)) continue;
    at = skip(at + 1, isBlank);
    size_t end = skip(at, isSlash);
    if (end < text.size() && text[end] == '"') {
      const size_t slashes = end - at;
      at = end + 1;
      end = EndOfText(text, at, slashes);
    } else if (at < text.size() && (text[at] == '{' || text[at] == '[')) {
      continue;  // what it holds is looked at key by key
    } else {
      end = skip(at, [&](char c) { return !isBlank(c) && c != ',' && c != '}' && c != ']'; });
    }
    if (end == at) continue;
    shown += text.substr(copied, at - copied);
    shown += "***";
    copied = key = end;
  }
  shown += text.substr(copied);
  if (whole.size() > text.size()) shown += "... (" + std::to_string(whole.size()) + " characters)";
  return shown;
}

}  // namespace engine
