#include "game/core/ConfigTable.h"

#include "engine/core/Assets.h"
#include "engine/core/Log.h"

namespace game {

std::vector<std::string> Split(const std::string& text, char separator) {
  std::vector<std::string> pieces;
  size_t from = 0;
  for (size_t at; (at = text.find(separator, from)) != std::string::npos; from = at + 1)
    pieces.push_back(text.substr(from, at - from));
  pieces.push_back(text.substr(from));
  return pieces;
}

std::vector<ConfigTable::Line> ConfigTable::Read(const std::string& path, char separator) {
  std::string text = Assets::ReadText(path).value_or("");
  if (text.empty()) Log::Error("There is {}", Assets::Missing("table", path, ".csv"));
  if (text.starts_with("\xef\xbb\xbf")) text.erase(0, 3);
  std::vector<Line> table;
  int number = 0;
  for (std::string& line : Split(text, '\n')) {
    ++number;
    if (line.ends_with('\r')) line.pop_back();
    if (!line.empty() && !line.starts_with("# "))
      table.push_back(
          {Split(line, separator),
           ReadContext(nullptr, nullptr, fmt::format("{}.csv, line {}", path, number), "")});
  }
  return table;
}

}  // namespace game
