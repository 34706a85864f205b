#include "game/core/EconomyData.h"

#include "engine/core/Log.h"

namespace game {

int EconomyData::MaxUseReviveBirdCount() {
  NotBuilt("EconomyData::MaxUseReviveBirdCount");
  return 0;
}

}  // namespace game
