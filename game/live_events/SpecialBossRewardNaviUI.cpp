/*
 * Gives the base its last page, one less than the number of reward groups.
 */
#include "game/live_events/SpecialBossRewardNaviUI.h"

#include "game/live_events/SpecialBossManager.h"

namespace game {

FIELDS(SpecialBossRewardNaviUI)

void SpecialBossRewardNaviUI::Initialise() {
  // Casting before subtracting makes no groups -1 instead of a huge unsigned number.
  SelectMax = static_cast<int>(SpecialBossManager::Instance()->GetRewardGropuDatas().size()) - 1;
}

}  // namespace game
