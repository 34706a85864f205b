#include "game/customisation/LassoRewardScreenUI.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(LassoRewardScreenUI)

void LassoRewardScreenUI::Show(bool) { NotBuilt("LassoRewardScreenUI::Show"); }
Routine LassoRewardScreenUI::RewardLassoForEvent(std::string) {
  NotBuilt("LassoRewardScreenUI::RewardLassoForEvent");
  co_return;
}

}  // namespace game
