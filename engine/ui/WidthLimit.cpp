#include "engine/ui/WidthLimit.h"

#include <algorithm>

#include "engine/scene/SceneObject.h"

namespace engine {

FIELDS(WidthLimit, widest, margin)

void WidthLimit::Arrange(int axis) {
  RectTransform* rect = object()->rect();
  if (axis != 0 || !rect || !rect->parent() || !rect->parent()->AsRect()) return;
  rect->SetAnchors({0.5f, rect->anchorMin().y}, {0.5f, rect->anchorMax().y});
  const float width = std::min(widest, rect->parent()->AsRect()->width() - 2 * margin);
  rect->SetSizeDelta({width, rect->sizeDelta().y});
  rect->SetAnchoredPosition({(rect->pivot().x - 0.5f) * width, rect->anchoredPosition().y});
}

uint64_t WidthLimit::State() const { return (StateHash() << widest << margin).value(); }

}  // namespace engine
