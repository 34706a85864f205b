#include "game/live_events/SpecialBossMainNaviUI.h"

namespace game {

FIELDS(SpecialBossMainNaviUI)

void SpecialBossMainNaviUI::Initialise() {
  groupData = SpecialBossManager::Instance()->GetSpecialBossGroupDatas();
  SelectMax = static_cast<int>(groupData.size()) - 1;
}
void SpecialBossMainNaviUI::RefreshView() {
  SpecialBossNaviBaseUI::RefreshView();
  if (OnNaviSelectDelegate && !groupData.empty())
    OnNaviSelectDelegate(groupData[static_cast<size_t>(selectIndex)]);
}

}  // namespace game
