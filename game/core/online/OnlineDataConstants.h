#pragma once
#include "game/Game.h"

namespace game {

// Where a feature runs, by the player's language.
struct OnlineDataConstants {
  static constexpr const char *REGION_CHINA = "china", *REGION_GLOBAL = "global",
                              *REGION_CHINA2 = "china2", *REGION_NO_CHINA = "no_china",
                              *REGION_NO_CHINA2 = "no_china2";  // 2: Taiwan counts too
};

}  // namespace game
