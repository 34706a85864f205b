#include "game/core/FormatText.h"

#include <fmt/core.h>

#include <algorithm>
#include <charconv>

#include "engine/core/Localisation.h"

namespace game {

TextValue::TextValue(int v) : text(Localisation::GroupedNumber(v)) {}
TextValue::TextValue(float v) : text(fmt::format("{:.7g}", v)) {
  std::replace(text.begin(), text.end(), '.', Localisation::decimalMark());
}

std::string FormatText(const std::string& text, const std::vector<TextValue>& values) {
  std::string result;
  const char* const end = text.data() + text.size();
  for (const char* at = text.data(); at != end; ++at) {
    size_t place = values.size();
    const char* close = *at == '{' ? std::from_chars(at + 1, end, place).ptr : end;
    if (close == end || *close != '}' || place >= values.size()) {
      result += *at;
      continue;
    }
    result += values[place].text;
    // Times end with a space: "0h 5m ". A text that goes on says itself whether there is one.
    const bool goesOn = close + 1 != end && close[1] != '{';
    if (goesOn && result.ends_with(' ')) result.pop_back();
    at = close;
  }
  return result;
}

std::string FormatTerm(const std::string& key, const std::vector<TextValue>& values) {
  return FormatText(Localisation::Term(key), values);
}

}  // namespace game
