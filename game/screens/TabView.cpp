#include "game/screens/TabView.h"

#include <algorithm>

namespace game {

FIELDS(TabView, _tabList)
HANDLERS(TabView, Left, Right)

void TabView::OnCreate() {
  for (const auto& tab : _tabList)
    if (tab) tab->SetCallBack([view = Ref<TabView>(this)](PageTarget t) { view->OnTabClick(t); });
}

void TabView::OnTabClick(PageTarget target) {
  _target = target;
  RefreshTabState(target);
  if (_call) _call(_target);
}

void TabView::RefreshTabState(PageTarget target) {
  Ref<TabItemView> chosen;
  for (const auto& tab : _tabList) {
    if (!tab) continue;
    if (tab->target == target)
      chosen = tab;
    else
      tab->RefreshState(false);
  }
  // Last, as pages may share objects.
  if (chosen) chosen->RefreshState(true);
}

void TabView::FetchIndex() {
  indexList.clear();
  for (size_t i = 0; i < _tabList.size(); ++i)
    if (_tabList[i] && _tabList[i]->object()->activeSelf())
      indexList.push_back(static_cast<int>(i));
}
int TabView::GetCurrTabIndex() const {
  for (size_t i = 0; i < _tabList.size(); ++i)
    if (_tabList[i] && _tabList[i]->object()->activeSelf() && _tabList[i]->target == _target)
      return static_cast<int>(i);
  return 0;
}

void TabView::Left() {
  if (indexList.empty()) return;
  const int current = GetCurrTabIndex();
  const auto before =
      std::find_if(indexList.rbegin(), indexList.rend(), [=](int i) { return i < current; });
  Select(before == indexList.rend() ? indexList.back() : *before);
}
void TabView::Right() {
  if (indexList.empty()) return;
  const int current = GetCurrTabIndex();
  const auto after =
      std::find_if(indexList.begin(), indexList.end(), [=](int i) { return i > current; });
  Select(after == indexList.end() ? indexList.front() : *after);
}

void TabView::SetTargetPanel(PageTarget target, SceneObject* panel) {
  if (!panel) return;
  for (const auto& tab : _tabList)
    if (tab && tab->target == target) {
      tab->panelContent = panel;
      return;
    }
}

}  // namespace game
