#include "game/screens/TabItemView.h"

#include "engine/ui/Button.h"
#include "game/ads_analytics/CustomAnalytic.h"
#include "game/ads_analytics/SwrveAnalyitcs.h"

namespace game {

FIELDS(TabItemView, target, panelContent, others, _tabButton, _selected)
HANDLERS(TabItemView, OnTabItemClick)

void TabItemView::OnTabItemClick() {
  if (_call) _call(target);
}

void TabItemView::SetEnable(bool enable) {
  object()->SetActive(enable);
  if (panelContent) panelContent->SetActive(enable);
  for (const auto& o : others)
    if (o) o->SetActive(enable);
}

void TabItemView::RefreshState(bool selected) {
  if (_tabButton) _tabButton->SetEnabled(!selected);
  if (_selected) _selected->SetActive(selected);
  if (panelContent) panelContent->SetActive(selected);
  for (const auto& o : others)
    if (o) o->SetActive(selected);
  if (!selected) return;
  const std::string name(ToString(target));
  Analytic();
  CustomAnalytic::customEvent("Shop_Tab_Show", name, "1");
  SwrveAnalyitcs::CustomEvent("Shop.UiTabDisplay", {{"Shop_Tab_Ui_Second_Events", name}});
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
  SwrveAnalyitcs::CustomEventNew("iap.tabs", "display", page);
}

}  // namespace game
