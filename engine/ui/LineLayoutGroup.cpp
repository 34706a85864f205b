#include "engine/ui/LineLayoutGroup.h"

#include <algorithm>

#include "engine/scene/SceneObject.h"

namespace engine {

FIELDS(LineLayoutGroup, spacing, controlWidth, controlHeight, expandWidth, expandHeight, skipEmpty)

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
  bool any = false;
  for (RectTransform* child : children_) {
    const SizeRequest r = Ask(child, axis);
    if (axis == direction()) {
      if (Skips(r)) continue;
      any = true;
      sum.min += r.min + spacing;
      sum.preferred += r.preferred + spacing;
      sum.flexible += r.flexible;
    } else {
      sum.min = std::max(sum.min, r.min);
      sum.preferred = std::max(sum.preferred, r.preferred);
      sum.flexible = std::max(sum.flexible, r.flexible);
    }
  }
  const float extra = PaddingBoth(axis) - (any ? spacing : 0);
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
  for (RectTransform* child : children_) {
    const SizeRequest r = Ask(child, axis);
    const float cell = engine::Lerp(r.min, r.preferred, squeeze) + r.flexible * perShare;
    const float own = control ? cell : child->rect().size()[axis];
    Layout::SetAlong(child, axis, at + (cell - own) * AlignOn(axis), own);
    if (!Skips(r)) at += cell + spacing;
  }
}

uint64_t LineLayoutGroup::State() const {
  return (StateHash() << LayoutGroup::State() << spacing << controlWidth << controlHeight
                      << expandWidth << expandHeight << skipEmpty)
      .value();
}

}  // namespace engine
