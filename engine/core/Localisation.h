#pragma once
#include <functional>
#include <string>
#include <vector>

#include "engine/core/Object.h"

namespace engine {

// The player's language, kept in the settings store. Terms stand in assets/Texts/<code>/*.csv, one
// "key,text" a line: the first comma ends the key, "\n" begins a new line, "#" a remark. English
// fills gaps.
class Localisation {
 public:
  static const std::string& code();                  // "en", "zh-CN"
  static void SetLanguage(const std::string& code);  // "pt-BR" finds "pt"
  static std::vector<std::string> languages();
  static std::string Term(const std::string& key);  // an empty or unknown key gives an empty text
  static bool HasTerm(const std::string& key);
  static std::vector<std::string> Keys();     // of every term, sorted
  static std::vector<std::string> OwnKeys();  // without those that English fills in
  static bool rightToLeft();
  static std::string FixRightToLeft(const std::string& text);  // shaped and ordered for drawing
  static int OnChanged(Object* owner, std::function<void()> call);
  static std::string GroupedNumber(int64_t value);  // with the language's separators
  static char decimalMark();                        // 0.5 or 0,5
};

}  // namespace engine
