#pragma once
#include <string>
#include <vector>

namespace engine {

// What the program was asked for when it was started.
class CommandLine {
 public:
  // Empty when all is understood, else one sentence that says what is not.
  static std::string Read(int count, const char* const* words);
  static bool Has(const std::string& option);  // "headless", without the dashes
  static std::string Get(const std::string& option);
  static std::vector<std::string> All(const std::string& option);  // of one that can be repeated
  static double Number(const std::string& option, double otherwise);
  static std::string Help();
};

}  // namespace engine
