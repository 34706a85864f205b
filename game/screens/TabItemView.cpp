#include "game/screens/TabItemView.h"

#include "engine/ui/Button.h"
#include "game/ads_analytics/CustomAnalytic.h"
#include "game/ads_analytics/SwrveAnalyitcs.h"
#include "game/ads_analytics/SwrveIapConstants.h"
#include "game/ads_analytics/SwrvePreloadKey.h"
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
  const std::string name(ToString(target));
  Analytic();
  CustomAnalytic::customEvent("Shop_Tab_Show", name, "1");
  SwrveAnalyitcs::CustomEvent("Shop.UiTabDisplay",
                              {{SwrvePreloadKey::SHOP_TAB_UI_SECOND_EVENTS, name}});
}

void TabItemView::Analytic() {
  const char* page = "";
  switch (target) {
    case PageTarget::Sales:
      page = SwrveIapConstants::STORE_SALE;
      break;
    case PageTarget::Coins:
      page = SwrveIapConstants::STORE_COINS;
      break;
    case PageTarget::Animals:
      page = SwrveIapConstants::STORE_EPIC_ANIMALS;
      break;
    case PageTarget::UnlockMap:
      page = SwrveIapConstants::STORE_MAP;
      break;
    case PageTarget::Energy:
      page = SwrveIapConstants::STORE_ENERGY;
      break;
    case PageTarget::Badge:
      page = SwrveIapConstants::STORE_BADGE;
      break;
    default:
      break;
  }
  SwrveAnalyitcs::CustomEventNew(SwrveIapConstants::IAP_TABS, SwrveIapConstants::TAB_DISPLAY, page);
}

}  // namespace game
