#pragma once
#include "game/screens/ScrollDataSource.h"

namespace game {

// Items of a ListView, which it may fill from the first or from the last.
class ListViewDataSource : public ScrollDataSource {
 protected:
  int Neighbour(int index, const OptimizeScrollView* view, int direction) override;
};

}  // namespace game
