#include "game/screens/TabItemView.h"

#include "engine/ui/Button.h"
#include "game/ads_analytics/Report.h"
#include "game/screens/Shown.h"

namespace game {

FIELDS(TabItemView, target, panelContent, others, _tabButton, _selected)
HANDLERS(TabItemView, OnTabItemClick)

void TabItemView::OnTabItemClick() {
  if (_call) _call(target);
}

void TabItemView::SetEnable(bool enable) {
  object()->SetActive(enable);
  ShowPage(enable);
}

void TabItemView::ShowPage(bool shown) {
  Show(panelContent, shown);
  for (const auto& part : others) Show(part, shown);
}

void TabItemView::RefreshState(bool selected) {
  if (_tabButton) _tabButton->SetEnabled(!selected);
  Show(_selected, selected);
  ShowPage(selected);
  if (!selected) return;
  Analytic();
  Report("storePageShown", ToString(target));
}

void TabItemView::Analytic() {
  const char* page = "";
  switch (target) {
    case PageTarget::Sales:
      page = "store_sale";
      break;
    case PageTarget::Coins:
      page = "store_coins";
      break;
    case PageTarget::Animals:
      page = "store_epic_animals";
      break;
    case PageTarget::UnlockMap:
      page = "store_map";
      break;
    case PageTarget::Energy:
      page = "store_energy";
      break;
    case PageTarget::Badge:
      page = "store_badge";
      break;
    default:
      break;
  }
  Report("storeTabOpened", page);
}

}  // namespace game
