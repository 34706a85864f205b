#pragma once
#include "engine/core/Math.h"
#include "game/Game.h"

namespace game {

class OptimizeScrollView;
class ScrollCell;

// How a cell lies on the contents.
struct ScrollCellTransformInfo {
  Vec2 anchorMin{0}, anchorMax{0}, pivot{0};
};

// What a list shows. Derive from ListViewDataSource or CircleListDataSource and say how many items
// there are, how large each is, and how a cell is filled.
class ScrollDataSource {
 public:
  virtual ~ScrollDataSource() = default;
  virtual int NumberOfCellsInTableView() { return 0; }
  virtual Vec2 CellSizeForIndex(OptimizeScrollView* /*view*/, int /*index*/) { return Vec2(0); }
  // Call it first, then make or refresh the cell's childObject.
  virtual void UpdateItemAtIndex(ScrollCell* cell, int index);
  virtual ScrollCell* CreateCellAtInfo(const ScrollCellTransformInfo& info);

  // Move the item of the front or the back cell on by one. At the end of the data it stays.
  void FetchPrevFrontIndex(const OptimizeScrollView* view) { Move(currentFrontIndex, view, -1); }
  void FetchNextFrontIndex(const OptimizeScrollView* view) { Move(currentFrontIndex, view, 1); }
  void FetchPrevBackIndex(const OptimizeScrollView* view) { Move(currentBackIndex, view, -1); }
  void FetchNextBackIndex(const OptimizeScrollView* view) { Move(currentBackIndex, view, 1); }

  int currentFrontIndex = 0, currentBackIndex = 0;

 protected:
  // The item shown one place further (1) or nearer (-1).
  virtual int Neighbour(int index, const OptimizeScrollView* view, int direction);

 private:
  void Move(int& index, const OptimizeScrollView* view, int direction) {
    index = Neighbour(index, view, direction);
  }
};

}  // namespace game
