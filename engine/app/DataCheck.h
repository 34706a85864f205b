#pragma once
#include <functional>
#include <string>

namespace engine {

// Looks through everything below assets/ for mistakes a designer can make. Whatever logs an error
// while a file is read counts against that file.
class DataCheck {
 public:
  // Further checks, by the rooms that know what belongs together. They log an error for each
  // mistake, with the file and the place in it. For static initialisers.
  static bool AddCheck(std::string name, std::function<void()> check);
  // Loads every file with this ending, given as its resource path: ".material.json".
  static bool AddFiles(const std::string& ending, std::function<void(const std::string&)> load);
  static bool Run();  // false when there are mistakes
};

}  // namespace engine
