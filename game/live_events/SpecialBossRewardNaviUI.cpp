#include "game/live_events/SpecialBossRewardNaviUI.h"

namespace game {

FIELDS(SpecialBossRewardNaviUI)

void SpecialBossRewardNaviUI::Initialise() {
  groupData = SpecialBossManager::Instance()->GetRewardGropuDatas();
  SelectMax = static_cast<int>(groupData.size()) - 1;
}
void SpecialBossRewardNaviUI::RefreshView() {
  SpecialBossNaviBaseUI::RefreshView();
  if (OnNaviSelectDelegate && !groupData.empty())
    OnNaviSelectDelegate(groupData[static_cast<size_t>(selectIndex)]);
}

}  // namespace game
