#include "game/core/FormatText.h"

#include <fmt/core.h>

#include <algorithm>

#include "engine/core/Localisation.h"

namespace game {

TextValue::TextValue(int v) : text(Localisation::GroupedNumber(v)) {}
TextValue::TextValue(float v) : text(fmt::format("{:.7g}", v)) {
  std::replace(text.begin(), text.end(), '.', Localisation::decimalMark());
}

std::string FormatText(const std::string& text, const std::vector<TextValue>& values) {
  std::string result;
  for (size_t at = 0; at < text.size(); ++at) {
    size_t end = at + 1;
    size_t place = 0;
    for (; end < text.size() && std::isdigit(static_cast<unsigned char>(text[end])); ++end)
      place = place * 10 + static_cast<size_t>(text[end] - '0');
    if (text[at] == '{' && end > at + 1 && end < text.size() && text[end] == '}' &&
        place < values.size()) {
      result += values[place].text;
      at = end;
      // Times end with a space: "0h 5m ". A text that goes on says itself whether there is one.
      const bool goesOn = end + 1 < text.size() && text[end + 1] != '{';
      if (goesOn && result.ends_with(' ')) result.pop_back();
    } else {
      result += text[at];
    }
  }
  return result;
}

std::string FormatTerm(const std::string& key, const std::vector<TextValue>& values) {
  return FormatText(Localisation::Term(key), values);
}

}  // namespace game
