#include "game/events/ChristmasMissionItemUI.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(ChristmasMissionItemUI)

void ChristmasMissionItemUI::AddReward() { NotBuilt("ChristmasMissionItemUI::AddReward"); }

}  // namespace game
