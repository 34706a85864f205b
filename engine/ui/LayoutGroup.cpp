#include "engine/ui/LayoutGroup.h"

#include <algorithm>

#include "engine/scene/SceneObject.h"
#include "engine/ui/LayoutElement.h"

namespace engine {

FIELDS(LayoutGroup, padding, align)
FIELDS(LineLayoutGroup, spacing, reverse, controlWidth, controlHeight, expandWidth, expandHeight)
FIELDS(HorizontalLayoutGroup)
FIELDS(VerticalLayoutGroup)
FIELDS(GridLayoutGroup, cellSize, spacing, constraint, count, columnsFirst)

void LayoutGroup::FindChildren() {
  children_.clear();
  for (Transform* t : transform()->children()) {
    if (!t->AsRect() || !t->object()->activeSelf()) continue;
    const auto* element = t->object()->Get<LayoutElement>();
    if (!element || !element->enabled() || !element->ignore) children_.push_back(t->AsRect());
  }
}

float LayoutGroup::AlignOn(int axis) const {
  const int a = static_cast<int>(align);
  return static_cast<float>(axis == 0 ? a % 3 : a / 3) / 2;
}
float LayoutGroup::StartOf(int axis, float needed) const {
  const float left = object()->rect()->rect().size()[axis] - PaddingBoth(axis) - needed;
  return PaddingBefore(axis) + left * AlignOn(axis);
}

void LayoutGroup::Request(int axis, SizeRequest& raise) const {
  raise.min = std::max(raise.min, total_[axis].min);
  raise.preferred = std::max(raise.preferred, total_[axis].preferred);
  raise.flexible = std::max(raise.flexible, total_[axis].flexible);
}
uint64_t LayoutGroup::State() const { return (StateHash() << padding << align).value(); }

SizeRequest LineLayoutGroup::Ask(RectTransform* child, int axis) const {
  SizeRequest r;
  if (axis == 0 ? controlWidth : controlHeight)
    r = Layout::Ask(child, axis);
  else
    r.min = r.preferred = child->rect().size()[axis];
  if (axis == 0 ? expandWidth : expandHeight) r.flexible = std::max(r.flexible, 1.0f);
  return r;
}

void LineLayoutGroup::Measure(int axis) {
  if (!object()->rect()) return;
  if (axis == 0) FindChildren();
  SizeRequest sum;
  for (RectTransform* child : children_) {
    const SizeRequest r = Ask(child, axis);
    if (axis == direction()) {
      sum.min += r.min + spacing;
      sum.preferred += r.preferred + spacing;
      sum.flexible += r.flexible;
    } else {
      sum.min = std::max(sum.min, r.min);
      sum.preferred = std::max(sum.preferred, r.preferred);
      sum.flexible = std::max(sum.flexible, r.flexible);
    }
  }
  const float extra = PaddingBoth(axis) - (axis == direction() && !children_.empty() ? spacing : 0);
  sum.min += extra;
  sum.preferred = std::max(sum.preferred + extra, sum.min);
  total_[axis] = sum;
}

void LineLayoutGroup::Arrange(int axis) {
  RectTransform* rect = object()->rect();
  if (!rect) return;
  const float size = rect->rect().size()[axis];
  const bool control = axis == 0 ? controlWidth : controlHeight;
  if (axis != direction()) {
    const float room = size - PaddingBoth(axis);
    for (RectTransform* child : children_) {
      const SizeRequest r = Ask(child, axis);
      const float wanted = Clamp(room, r.min, std::max(r.min, r.flexible > 0 ? size : r.preferred));
      const float own = control ? wanted : child->rect().size()[axis];
      Layout::SetAlong(child, axis, StartOf(axis, own), own);
    }
    return;
  }
  const SizeRequest total = total_[axis];
  const float spare = size - total.preferred;
  float at = PaddingBefore(axis), perShare = 0;
  if (spare > 0 && total.flexible > 0)
    perShare = spare / total.flexible;
  else if (spare > 0 || !control)
    at = StartOf(axis, total.preferred - PaddingBoth(axis));
  const float squeeze =
      total.preferred > total.min ? Clamp01((size - total.min) / (total.preferred - total.min)) : 1;
  const auto place = [&](RectTransform* child) {
    const SizeRequest r = Ask(child, axis);
    const float cell = engine::Lerp(r.min, r.preferred, squeeze) + r.flexible * perShare;
    const float own = control ? cell : child->rect().size()[axis];
    Layout::SetAlong(child, axis, at + (cell - own) * AlignOn(axis), own);
    at += cell + spacing;
  };
  if (reverse)
    std::for_each(children_.rbegin(), children_.rend(), place);
  else
    std::for_each(children_.begin(), children_.end(), place);
}

uint64_t LineLayoutGroup::State() const {
  return (StateHash() << LayoutGroup::State() << spacing << reverse << controlWidth << controlHeight
                      << expandWidth << expandHeight)
      .value();
}

int GridLayoutGroup::Columns() const {
  const int n = static_cast<int>(children_.size());
  if (constraint == GridConstraint::Columns) return std::max(1, count);
  if (constraint == GridConstraint::Rows)
    return std::max(1, (n + std::max(1, count) - 1) / std::max(1, count));
  const float room = object()->rect()->width() - PaddingBoth(0) + spacing.x + 0.01f;
  return std::max(1, static_cast<int>(room / std::max(1.0f, cellSize.x + spacing.x)));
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
      axis == 0 && constraint == GridConstraint::Flexible ? sizeOf(std::min(1, n)) : sizeOf(cells);
}

void GridLayoutGroup::Arrange(int axis) {
  if (!object()->rect()) return;
  const int n = static_cast<int>(children_.size()), columns = Columns();
  const int rows = (n + columns - 1) / columns;
  const int used = axis == 0 ? std::min(columns, std::max(1, n)) : rows;
  const float start =
      StartOf(axis, static_cast<float>(used) * (cellSize[axis] + spacing[axis]) - spacing[axis]);
  for (int i = 0; i < n; ++i) {
    const int column = columnsFirst ? i / std::max(1, rows) : i % columns;
    const int row = columnsFirst ? i % std::max(1, rows) : i / columns;
    Layout::SetAlong(
        children_[static_cast<size_t>(i)], axis,
        start + static_cast<float>(axis == 0 ? column : row) * (cellSize[axis] + spacing[axis]),
        cellSize[axis]);
  }
}

uint64_t GridLayoutGroup::State() const {
  return (StateHash() << LayoutGroup::State() << cellSize << spacing << constraint << count
                      << columnsFirst)
      .value();
}

}  // namespace engine
