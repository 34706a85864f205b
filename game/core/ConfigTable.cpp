#include "game/core/ConfigTable.h"

#include "engine/core/Assets.h"

namespace game {

std::vector<std::string> Split(const std::string& text, char separator) {
  std::vector<std::string> pieces;
  size_t from = 0;
  for (size_t at; (at = text.find(separator, from)) != std::string::npos; from = at + 1)
    pieces.push_back(text.substr(from, at - from));
  pieces.push_back(text.substr(from));
  return pieces;
}

std::vector<ConfigTable::Row> ConfigTable::Read(const std::string& path, char separator) {
  std::vector<Row> rows;
  std::vector<std::string> lines = Split(Assets::ReadText(path).value_or(""), '\n');
  for (size_t i = 1; i < lines.size(); ++i) {
    if (lines[i].ends_with('\r')) lines[i].pop_back();
    if (!lines[i].empty()) rows.push_back(Split(lines[i], separator));
  }
  return rows;
}

}  // namespace game
