#pragma once
#include "game/screens/OptimizeScrollView.h"

namespace game {

// BOTTOM_UP shows the last item first.
NAMED_ENUM(VerticalFillOrder, TOP_DOWN, BOTTOM_UP)

// A plain list. Its data source is a ListViewDataSource.
class ListView : public OptimizeScrollView {
  COMPONENT(ListView, OptimizeScrollView)
 public:
  void SetVerticalFill(VerticalFillOrder order);
  VerticalFillOrder VerticalFill() const { return _verticalFill; }

 protected:
  void RefreshCellView() override;

 private:
  VerticalFillOrder _verticalFill = VerticalFillOrder::TOP_DOWN;
};

}  // namespace game
