#pragma once
#include <string>
#include <vector>

#include "engine/core/Fields.h"
#include "game/Game.h"

namespace game {

// The pieces between the separators: one more than there are separators.
std::vector<std::string> Split(const std::string& text, char separator);

// The tables below assets/Kalto/Config/, for those whose lines are no records; all others are read
// with ReadTable. The first line names the columns. Empty lines and those with "# " don't count.
struct ConfigTable {
  struct Line {
    std::vector<std::string> cells;
    ReadContext place;  // place.Error("what is wrong") says the file and the line too
  };
  // None, and an error, when there is no such table.
  static std::vector<Line> Read(const std::string& path, char separator = ',');
};

}  // namespace game
