#pragma once
#include "game/Game.h"

namespace game {

// How downloads are called in analytics. {0} is the world's name.
struct ResourceLoadingAnalyticConstants {
  static constexpr const char* WINTER_FESTIVAL = "Resourceloading_WinterFestival";
  static constexpr const char* WINTER_FESTIVAL_FAILED = "Resourceloading_WinterFestival_Failed";
  static constexpr const char* MAP = "Resourceloading_{0}";
  static constexpr const char* MAP_FAILED = "Resourceloading_{0}_Failed";
};

}  // namespace game
