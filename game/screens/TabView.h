#pragma once
#include <vector>

#include "game/screens/TabItemView.h"

namespace game {

// The store's tabs: one page is shown, arrows go through the tabs that are there.
class TabView : public Component {
  COMPONENT(TabView, Component)
 public:
  using TabCall = TabItemView::TabCall;

  void SetTabDelegate(TabCall call) { _call = std::move(call); }  // told of each selection
  void OnTabClick(PageTarget target);
  void SwitchToTarget(PageTarget target) { OnTabClick(target); }
  void RefreshTabState(PageTarget target);
  void FetchIndex();  // before Left and Right, whenever tabs have come or gone
  int GetCurrTabIndex() const;
  void Left();
  void Right();
  void SetTargetPanel(PageTarget target, SceneObject* panel);
  PageTarget GetTarget() const { return _target; }

  std::vector<Ref<TabItemView>> _tabList;
  std::vector<int> indexList;  // places in _tabList of the tabs that are shown

 protected:
  void OnCreate() override;
  void OnDisable() override { _target = PageTarget::Animals; }

 private:
  void Select(int index) { OnTabClick(_tabList.at(static_cast<size_t>(index))->target); }
  TabCall _call;
  PageTarget _target = PageTarget::Animals;
};

}  // namespace game
