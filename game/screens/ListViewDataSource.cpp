#include "game/screens/ListViewDataSource.h"

#include "game/screens/ListView.h"

namespace game {

int ListViewDataSource::Neighbour(int index, const OptimizeScrollView* view, int direction) {
  const auto* list = dynamic_cast<const ListView*>(view);
  const bool down = list && list->VerticalFill() == VerticalFillOrder::TOP_DOWN;
  return ScrollDataSource::Neighbour(index, view, down ? direction : -direction);
}

}  // namespace game
