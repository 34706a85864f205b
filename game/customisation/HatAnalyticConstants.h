#pragma once

namespace game {

// What analytics call hats.
struct HatAnalyticConstants {
  static constexpr const char* HAT_ZOO_CHECK = "Hat_zoo_check";
};

}  // namespace game
