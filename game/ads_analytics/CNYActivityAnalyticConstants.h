#pragma once

namespace game {

// What analytics call the beasts of the Chinese New Year.
struct CNYActivityAnalyticConstants {
  static constexpr const char* NIAN = "CNYFestival_Nian";
  static constexpr const char* DRAGON = "CNYFestival_Dragon";
};

}  // namespace game
