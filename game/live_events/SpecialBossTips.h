#pragma once
#include <string>

#include "game/live_events/SpecialBossData.h"

namespace game {

// What the windows say of a boss's plays.
struct SpecialBossTips {
  std::string plays, vip;  // those of today; what the next VIP level brings
  static SpecialBossTips Of(const SpecialBossData& boss);
};

}  // namespace game
