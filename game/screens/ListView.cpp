#include "game/screens/ListView.h"

namespace game {

FIELDS(ListView, _verticalFill)

void ListView::SetVerticalFill(VerticalFillOrder order) {
  if (order == _verticalFill) return;
  _verticalFill = order;
  ReloadData(true);
}

void ListView::RefreshCellView() {
  PlaceFrom(_verticalFill == VerticalFillOrder::TOP_DOWN
                ? 0
                : std::max(0, _dataSource->NumberOfCellsInTableView() - 1));
}

}  // namespace game
