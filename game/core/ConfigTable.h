#pragma once
#include <string>
#include <vector>

#include "game/Game.h"

namespace game {

// The pieces between the separators: one more than there are separators.
std::vector<std::string> Split(const std::string& text, char separator);

// The tables below assets/Kalto/Config/: one row a line, the first line names the columns. Empty
// lines don't count.
struct ConfigTable {
  using Row = std::vector<std::string>;
  // None, and no message, when there is no such table.
  static std::vector<Row> Read(const std::string& path, char separator = ',');
};

}  // namespace game
