#include "game/customisation/HatRewardScreen.h"

#include "engine/core/Log.h"
#include "game/run/kinds/AnimalMeta.h"

namespace game {

FIELDS(HatRewardScreen)

Routine HatRewardScreen::HandleMultipleRankups(std::vector<Ref<AnimalMeta>>) {
  engine::NotBuilt("HatRewardScreen::HandleMultipleRankups");
  co_return;
}

}  // namespace game
