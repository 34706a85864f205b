#pragma once
#include <string>
#include <vector>

#include "engine/core/Fields.h"
#include "game/Game.h"

namespace game {

// A row of "Kalto/Config/SpecialBossVipTimes": what a VIP level adds to the boss challenge.
struct SpecialBossVipTimesConfig {
  static std::vector<SpecialBossVipTimesConfig> LoadVipTimesConfig();

  int vipLevel = 0;
  std::string value;    // plays more a day; "max": as many as one likes
  float baseRatio = 0;  // times the presents of a catch

  int ExtraTimes() const;  // SpecialBossConstants::UNLIMITED for "max"
  bool IsUnlimited() const;
};
RECORD(SpecialBossVipTimesConfig, vipLevel, value, baseRatio)

}  // namespace game
