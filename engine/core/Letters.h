#pragma once
#include <string>
#include <string_view>

namespace engine {

// The letters of a text in UTF-8. U+FFFD stands for bytes that are none.
char32_t NextLetter(std::string_view text, size_t& at);  // moves `at` behind it
void AppendLetter(std::string& text, char32_t letter);

// Only A to Z change: for names and keys, not for words that a player reads.
std::string Lowercase(std::string text);
// For those words: accented and Cyrillic letters change, too.
std::string InSmallLetters(std::string_view words);
std::string InCapitals(std::string_view words);

}  // namespace engine
