#include "engine/ui/GridLayoutGroup.h"

#include <algorithm>

#include "engine/scene/SceneObject.h"

namespace engine {

FIELDS(GridLayoutGroup, cellSize, spacing, constraint, count, columnsFirst, fromRight, expandWidth)

int GridLayoutGroup::Columns() const {
  const int n = static_cast<int>(children_.size());
  if (constraint == GridConstraint::Columns) return std::max(1, count);
  if (constraint == GridConstraint::Rows)
    return std::max(1, (n + std::max(1, count) - 1) / std::max(1, count));
  const float room = object()->rect()->width() - PaddingBoth(0) + spacing.x + 0.01f;
  return std::max(1, static_cast<int>(room / std::max(1.0f, cellSize.x + spacing.x)));
}

Vec2 GridLayoutGroup::Cell() const {
  if (!expandWidth || constraint != GridConstraint::Columns) return cellSize;
  const auto columns = static_cast<float>(Columns());
  const float room = object()->rect()->width() - PaddingBoth(0) - (columns - 1) * spacing.x;
  return {room / columns, cellSize.y};
}

void GridLayoutGroup::Measure(int axis) {
  if (!object()->rect()) return;
  if (axis == 0) FindChildren();
  const int n = static_cast<int>(children_.size()), columns = Columns();
  const int cells = axis == 1                                ? (n + columns - 1) / columns
                    : constraint == GridConstraint::Flexible ? std::min(n, columns)
                                                             : columns;
  const auto sizeOf = [&](int k) {
    return PaddingBoth(axis) + static_cast<float>(k) * (cellSize[axis] + spacing[axis]) -
           (k > 0 ? spacing[axis] : 0);
  };
  total_[axis].preferred = sizeOf(cells);
  total_[axis].min =
      axis == 1 || constraint != GridConstraint::Flexible ? sizeOf(cells) : sizeOf(std::min(1, n));
  if (axis == 0 && expandWidth) total_[axis].min = 0;
}

void GridLayoutGroup::Arrange(int axis) {
  if (!object()->rect()) return;
  const int n = static_cast<int>(children_.size()), columns = Columns();
  const int rows = (n + columns - 1) / columns;
  const float cell = Cell()[axis], step = cell + spacing[axis];
  const int wide = std::min(columns, std::max(1, n));
  const float start =
      StartOf(axis, static_cast<float>(axis == 0 ? wide : rows) * step - spacing[axis]);
  for (int i = 0; i < n; ++i) {
    int column = columnsFirst ? i / std::max(1, rows) : i % columns;
    if (fromRight) column = wide - 1 - column;
    const int row = columnsFirst ? i % std::max(1, rows) : i / columns;
    Layout::SetAlong(children_[static_cast<size_t>(i)], axis,
                     start + static_cast<float>(axis == 0 ? column : row) * step, cell);
  }
}

uint64_t GridLayoutGroup::State() const {
  return (StateHash() << LayoutGroup::State() << cellSize << spacing << constraint << count
                      << columnsFirst << fromRight << expandWidth)
      .value();
}

}  // namespace engine
