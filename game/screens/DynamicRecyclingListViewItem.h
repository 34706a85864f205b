#pragma once
#include "game/screens/DynamicRecyclingListView.h"

namespace game {

// Base of what a page template has at its root. It is used again for other pages of the same
// template, so OnPageLoaded must set everything that differs between them.
class DynamicRecyclingListViewItem : public Component {
  COMPONENT(DynamicRecyclingListViewItem, Component)
 public:
  virtual void OnPageLoaded(const DynamicRecyclingListView::VirtualPage& /*page*/, int /*index*/) {}
  void NotifyCurrentAssignment(DynamicRecyclingListView* list, int pageIndex);

  DynamicRecyclingListView* ParentList() const { return parentList.get(); }
  int PageIndex() const { return pageIndex; }

 private:
  Ref<DynamicRecyclingListView> parentList;
  int pageIndex = -1;
};

}  // namespace game
