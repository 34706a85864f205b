#pragma once
#include <cstddef>
#include <limits>

namespace game {

struct SpecialBossConstants {
  static constexpr size_t BOSS_GROUP_SIZE = 3, REWARD_GROUP_SIZE = 3;  // on a page
  static constexpr int UNLIMITED = std::numeric_limits<int>::max();    // plays a day
};

}  // namespace game
