#pragma once
#include "game/Game.h"

namespace game {

// The test of the node progression and the functions that its groups have.
struct NpsAbtestConstants {
  static constexpr const char *TEST_NAME = "nps", *NPS = "NPS", *NSP_LEGACY = "NPSLegacy",
                              *NSP_BOOST = "Boost", *NPS_UNIFIED_UPGRADE = "UnifiedUpgrade",
                              *NPS_CHEAPER_UNIFIED_UPGRADE = "CheaperUnifiedUpgrade";
};

}  // namespace game
