/*
 * Makes bare cells for a carousel and wraps item numbers round at both ends.
 */
#include "game/screens/CircleListDataSource.h"

#include "engine/scene/World.h"
#include "game/screens/CircleListCell.h"

namespace game {

ScrollCell* CircleListDataSource::CreateCellAtInfo(const ScrollCellTransformInfo& info) {
  SceneObject* made = World::Create("CircleListCell", nullptr, true);
  made->rect()->SetAnchors(info.anchorMin, info.anchorMax);
  made->rect()->SetPivot(info.pivot);
  return made->Add<CircleListCell>();
}

int CircleListDataSource::Neighbour(int index, const OptimizeScrollView*, int direction) {
  // At least 1, so that an empty list does not divide by zero.
  const int count = std::max(1, NumberOfCellsInTableView());
  // Adding count keeps a step back from going negative: of 5 items, index 0 and direction -1 give
  // 4.
  return (index + direction + count) % count;
}

}  // namespace game
