#include "engine/core/Secrets.h"

#include <algorithm>
#include <cctype>
#include <optional>
#include <string_view>
#include <utility>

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

bool IsBlank(char c) { return std::isspace(static_cast<unsigned char>(c)) != 0; }
bool IsSlash(char c) { return c == '\\'; }
bool IsWord(char c) {
  return std::isalnum(static_cast<unsigned char>(c)) || c == '_' || c == '-' || c == '.';
}

// The first place from `at` on whose character is no such one.
size_t Behind(std::string_view text, size_t at, bool (*isOne)(char)) {
  while (at < text.size() && isOne(text[at])) ++at;
  return at;
}

// Where the value stands that belongs to a key, whose name ends at `at`; none: it was no key. An
// object or a list gives an empty place: what they hold is looked at key by key.
std::optional<std::pair<size_t, size_t>> ValueOf(std::string_view text, size_t at) {
  at = Behind(text, at, IsSlash);
  if (at >= text.size() || text[at] != '"') return std::nullopt;
  at = Behind(text, at + 1, IsBlank);
  if (at >= text.size() || text[at] != ':') return std::nullopt;
  at = Behind(text, at + 1, IsBlank);
  const size_t quote = Behind(text, at, IsSlash);
  if (quote < text.size() && text[quote] == '"')
    return std::pair(quote + 1, EndOfText(text, quote + 1, quote - at));
  if (at < text.size() && (text[at] == '{' || text[at] == '[')) return std::pair(at, at);
  return std::pair(
      at, Behind(text, at, [](char c) { return !IsBlank(c) && c != ',' && c != '}' && c != ']'; }));
}

}  // namespace

std::string WithoutSecrets(const std::string& whole) {
  size_t length = std::min(whole.size(), kLongest);
  while (length < whole.size() && (whole[length] & 0xC0) == 0x80) --length;  // a whole letter
  const std::string_view text = std::string_view(whole).substr(0, length);
  std::string shown;
  size_t copied = 0;
  for (size_t at = 0; at < text.size();) {
    const size_t key = Behind(text, at, [](char c) { return !IsWord(c); });
    at = Behind(text, key, IsWord);
    const auto value = ValueOf(text, at);
    if (!value || value->first == value->second || !IsSecret(text.substr(key, at - key))) continue;
    shown += text.substr(copied, value->first - copied);
    shown += "***";
    copied = at = value->second;
  }
  shown += text.substr(copied);
  if (whole.size() > text.size()) shown += "... (" + std::to_string(whole.size()) + " characters)";
  return shown;
}

}  // namespace engine
