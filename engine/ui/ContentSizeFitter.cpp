/*
 * Sets a rectangle's size on one axis to what its contents prefer, leaving the other axis as it
 * is, and hashes both modes as its state.
 */
#include "engine/ui/ContentSizeFitter.h"

#include "engine/scene/SceneObject.h"

namespace engine {

FIELDS(ContentSizeFitter, horizontal, vertical)

void ContentSizeFitter::Arrange(int axis) {
  RectTransform* rect = object()->rect();
  if ((axis == 0 ? horizontal : vertical) == FitMode::Unconstrained || !rect) return;
  Vec2 size = rect->rect().size();
  size[axis] = Layout::Ask(rect, axis).preferred;
  rect->SetSize(size);
}

uint64_t ContentSizeFitter::State() const {
  return (StateHash() << horizontal << vertical).value();
}

}  // namespace engine
