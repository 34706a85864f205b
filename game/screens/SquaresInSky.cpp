#include "game/screens/SquaresInSky.h"

#include <algorithm>

#include "engine/scene/RectTransform.h"
#include "engine/ui/GridLayoutGroup.h"

namespace game {

FIELDS(SquaresInSky, left, right)

static constexpr int kRows = 2, kMostRows = 4;
static constexpr float kBeside = 24, kBetween = 24;  // the screen's edge, and the two sides

static float Width(const GridLayoutGroup& grid, int rows) {
  const auto& all = grid.transform()->children();
  const auto shown = static_cast<int>(std::count_if(
      all.begin(), all.end(), [](const Transform* t) { return t->object()->activeSelf(); }));
  const int columns = (shown + rows - 1) / rows;
  return static_cast<float>(columns) * (grid.cellSize.x + grid.spacing.x) - grid.spacing.x;
}

void SquaresInSky::OnUpdate() {
  const auto one = left->GetInChildren<GridLayoutGroup>();
  const auto other = right->GetInChildren<GridLayoutGroup>();
  if (!one || !other) return;
  const float room = object()->rect()->width() - 2 * kBeside - kBetween;
  GridLayoutGroup* longer = one.get();
  GridLayoutGroup* shorter = other.get();
  if (Width(*longer, kRows) < Width(*shorter, kRows)) std::swap(longer, shorter);
  int rows = kRows, others = kRows;
  while (others < kMostRows && Width(*longer, rows) + Width(*shorter, others) > room)
    ++(rows == others ? rows : others);
  longer->count = rows;
  shorter->count = others;
}

}  // namespace game
