#pragma once
#include <string_view>

namespace engine {

// Where a line of text may end, in all languages of the game.
class LineBreaks {
 public:
  static bool IsSpace(char32_t c);
  // Of a script that is written without spaces and may break between any two letters.
  static bool IsIdeograph(char32_t c);
  // A mark as wide as a Chinese letter, which brings its own space.
  static bool IsWideMark(char32_t c);
  static bool MayBreakAfter(std::u32string_view text, size_t letter);
  // Whether somebody who reads aloud could pause between two letters.
  static bool EndsPhrase(char32_t a, char32_t b);
};

}  // namespace engine
