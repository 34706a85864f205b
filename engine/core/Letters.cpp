#include "engine/core/Letters.h"

namespace engine {

char32_t NextLetter(std::string_view text, size_t& at) {
  const auto b = static_cast<unsigned char>(text[at++]);
  if (b < 0x80) return b;
  const int more = b >= 0xf0 ? 3 : b >= 0xe0 ? 2 : b >= 0xc0 ? 1 : 0;
  if (more == 0) return 0xfffd;
  char32_t letter = b & (0x3f >> more);
  for (int k = 0; k < more; ++k) {
    if (at >= text.size() || (static_cast<unsigned char>(text[at]) & 0xc0) != 0x80) return 0xfffd;
    letter = letter << 6 | (static_cast<unsigned char>(text[at++]) & 0x3f);
  }
  return letter;
}

void AppendLetter(std::string& text, char32_t letter) {
  const auto add = [&](char32_t bits) { text += static_cast<char>(bits); };
  const int more = letter < 0x80 ? 0 : letter < 0x800 ? 1 : letter < 0x10000 ? 2 : 3;
  constexpr int kStart[] = {0, 0xc0, 0xe0, 0xf0};
  add(kStart[more] | letter >> 6 * more);
  for (int k = more - 1; k >= 0; --k) add(0x80 | (letter >> 6 * k & 0x3f));
}

std::string Lowercase(std::string text) {
  for (char& c : text)
    if (c >= 'A' && c <= 'Z') c = static_cast<char>(c - 'A' + 'a');
  return text;
}

namespace {
struct Capitals {
  char32_t first, last, toSmall;  // the small letters stand that far behind
};
constexpr Capitals kCapitals[] = {{'A', 'Z', 0x20}, {U'À', U'Ö', 0x20}, {U'Ø', U'Þ', 0x20},
                                  {U'Œ', U'Œ', 1},  {U'Ѐ', U'Џ', 0x50}, {U'А', U'Я', 0x20}};

template <class Change>
std::string EachLetter(std::string_view words, Change change) {
  std::string changed;
  for (size_t at = 0; at < words.size();) AppendLetter(changed, change(NextLetter(words, at)));
  return changed;
}
}  // namespace

std::string InSmallLetters(std::string_view words) {
  return EachLetter(words, [](char32_t c) -> char32_t {
    for (const auto& [first, last, toSmall] : kCapitals)
      if (c >= first && c <= last) return c + toSmall;
    return c;
  });
}
std::string InCapitals(std::string_view words) {
  return EachLetter(words, [](char32_t c) -> char32_t {
    for (const auto& [first, last, toSmall] : kCapitals)
      if (c >= first + toSmall && c <= last + toSmall) return c - toSmall;
    return c;
  });
}

}  // namespace engine
