#include "engine/ui/ContentSizeFitter.h"

#include "engine/scene/SceneObject.h"

namespace engine {

FIELDS(ContentSizeFitter, horizontal, vertical)

void ContentSizeFitter::Arrange(int axis) {
  const FitMode mode = axis == 0 ? horizontal : vertical;
  RectTransform* rect = object()->rect();
  if (mode == FitMode::Unconstrained || !rect) return;
  const SizeRequest request = Layout::Ask(rect, axis);
  Vec2 size = rect->rect().size();
  size[axis] = mode == FitMode::Min ? request.min : request.preferred;
  rect->SetSize(size);
}

uint64_t ContentSizeFitter::State() const {
  return (StateHash() << horizontal << vertical).value();
}

}  // namespace engine
