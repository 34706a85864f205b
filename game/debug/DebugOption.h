#pragma once
#include <functional>
#include <optional>
#include <string>
#include <vector>

namespace game {

// A line of the debug panel: an action, or an option whose value is shown and typed as a text.
struct DebugOption {
  std::string name;
  std::function<void()> run;          // of an action
  std::function<std::string()> read;  // of an option; "1" and "0" for a switch
  // False when the text is no such value. None: the option can only be read.
  std::function<bool(const std::string&)> write;
  bool isSwitch = false;
  float least = 0, most = 0;  // of a number; both 0: any
  bool isWhole = false;
};

struct DebugCategory {
  std::string name;
  std::vector<DebugOption> options;
};

}  // namespace game
