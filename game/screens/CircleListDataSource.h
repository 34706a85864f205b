#pragma once
#include "game/screens/ScrollDataSource.h"

namespace game {

// Items of a carousel: after the last comes the first.
class CircleListDataSource : public ScrollDataSource {
 public:
  ScrollCell* CreateCellAtInfo(const ScrollCellTransformInfo& info) override;

 protected:
  int Neighbour(int index, const OptimizeScrollView* view, int direction) override;
};

}  // namespace game
