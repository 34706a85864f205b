#include "game/screens/ScrollDataSource.h"

#include "engine/scene/World.h"
#include "game/screens/ScrollCell.h"

namespace game {

void ScrollDataSource::UpdateItemAtIndex(ScrollCell* cell, int index) { cell->Idx = index; }

ScrollCell* ScrollDataSource::CreateCellAtInfo(const ScrollCellTransformInfo& info) {
  SceneObject* made = World::Create("ScrollCell", nullptr, true);
  made->rect()->SetAnchors(info.anchorMin, info.anchorMax);
  made->rect()->SetPivot(info.pivot);
  return made->Add<ScrollCell>();
}

int ScrollDataSource::Neighbour(int index, const OptimizeScrollView*, int direction) {
  return Clamp(index + direction, 0, std::max(0, NumberOfCellsInTableView() - 1));
}

}  // namespace game
