#include "engine/ui/AspectRatioFitter.h"

#include "engine/scene/SceneObject.h"

namespace engine {

FIELDS(AspectRatioFitter, mode, ratio)

void AspectRatioFitter::Arrange(int axis) {
  RectTransform* rect = object()->rect();
  if (!rect || ratio <= 0 || mode == AspectMode::None) return;
  if (mode == AspectMode::WidthControlsHeight) {
    if (axis == 1) rect->SetHeight(rect->width() / ratio);
  } else if (mode == AspectMode::HeightControlsWidth) {
    if (axis == 0) rect->SetWidth(rect->height() * ratio);
  } else if (axis == 0 && rect->parent() && rect->parent()->AsRect()) {
    const Vec2 room = rect->parent()->AsRect()->rect().size();
    const bool byWidth = (room.x / ratio <= room.y) == (mode == AspectMode::FitInParent);
    rect->SetAnchors(Vec2(0.5f), Vec2(0.5f));
    rect->SetSizeDelta(byWidth ? Vec2(room.x, room.x / ratio) : Vec2(room.y * ratio, room.y));
    rect->SetAnchoredPosition((rect->pivot() - Vec2(0.5f)) * rect->sizeDelta());
  }
}

uint64_t AspectRatioFitter::State() const { return (StateHash() << mode << ratio).value(); }

}  // namespace engine
