#include "game/live_events/SpecialBossLocalData.h"

#include "engine/core/Log.h"

namespace game {

bool SpecialBossLocalData::IsPurchased() const {
  NotBuilt("SpecialBossLocalData::IsPurchased");
  return {};
}

}  // namespace game
