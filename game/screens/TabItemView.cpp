#include "game/screens/TabItemView.h"

#include <map>

#include "engine/ui/Button.h"
#include "game/ads_analytics/Report.h"
#include "game/screens/Shown.h"

namespace game {

FIELDS(TabItemView, target, panelContent, others, _tabButton, _selected)
HANDLERS(TabItemView, OnTabItemClick)

void TabItemView::OnTabItemClick() {
  if (_call) _call(target);
}

void TabItemView::SetEnable(bool enable) { object()->SetActive(enable); }

void TabItemView::RefreshState(bool selected) {
  if (_tabButton) _tabButton->SetEnabled(!selected);
  Show(_selected, selected);
  Show(panelContent, selected);
  for (const auto& part : others) Show(part, selected);
  if (!selected) return;
  Analytic();
  Report("storePageShown", ToString(target));
}

void TabItemView::Analytic() {
  static const std::map<PageTarget, const char*> kPages = {
      {PageTarget::Sales, "store_sale"},           {PageTarget::Coins, "store_coins"},
      {PageTarget::Animals, "store_epic_animals"}, {PageTarget::UnlockMap, "store_map"},
      {PageTarget::Energy, "store_energy"},        {PageTarget::Badge, "store_badge"}};
  const auto page = kPages.find(target);
  Report("storeTabOpened", page == kPages.end() ? "" : page->second);
}

}  // namespace game
