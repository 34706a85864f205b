/*
 * Keeps a page index within 0 and SelectMax, shows only the arrows that lead somewhere and passes
 * the page to a delegate. Both clicks clamp first and then refresh.
 */
#include "game/live_events/SpecialBossNaviBaseUI.h"

#include <algorithm>

namespace game {

FIELDS(SpecialBossNaviBaseUI, leftNavigationBtn, rightNavigationBtn)
HANDLERS(SpecialBossNaviBaseUI, OnLeftClick, OnRightClick)

void SpecialBossNaviBaseUI::RefreshView() {
  leftNavigationBtn->SetActive(selectIndex > 0);
  rightNavigationBtn->SetActive(selectIndex < SelectMax);
  // With SelectMax at -1 a right click gives min(-1, 1) = -1, which must not be cast to size_t.
  if (OnNaviSelectDelegate && SelectMax >= 0)
    OnNaviSelectDelegate(static_cast<size_t>(selectIndex));
}
void SpecialBossNaviBaseUI::OnLeftClick() {
  selectIndex = std::max(0, selectIndex - 1);
  RefreshView();
}
void SpecialBossNaviBaseUI::OnRightClick() {
  selectIndex = std::min(SelectMax, selectIndex + 1);
  RefreshView();
}

}  // namespace game
