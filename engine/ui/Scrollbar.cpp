#include "engine/ui/Scrollbar.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/Canvas.h"

namespace engine {

FIELDS(Scrollbar, value, size, handle, onValueChanged)
HANDLERS(Scrollbar, SetValue)

void Scrollbar::OnEnable() {
  Control::OnEnable();
  Show();
}

void Scrollbar::Set(float v, float handleSize) {
  value = Clamp01(v);
  size = Clamp(handleSize, 0.05f, 1.0f);
  Show();
}
void Scrollbar::SetValue(float v) {
  const float before = value;
  Set(v, size);
  if (value != before) onValueChanged.Invoke(static_cast<double>(value));
}

void Scrollbar::Show() {
  if (!handle) return;
  const float start = value * (1 - size);
  handle->SetAnchors({handle->anchorMin().x, start}, {handle->anchorMax().x, start + size});
}

float Scrollbar::At(Vec2 screen) const {
  const RectTransform* track = handle && handle->parent() ? handle->parent()->AsRect() : nullptr;
  Vec2 local;
  if (!track || !Canvas::ToLocal(*track, screen, local)) return -1;
  const Rect area = track->rect();
  return (local.y - area.y) / std::max(1.0f, area.height);
}

void Scrollbar::OnPointerDown(PointerEvent& event) {
  Control::OnPointerDown(event);
  if (!IsInteractable() || !handle) return;
  const float from = handle->anchorMin().y, at = At(event.position);
  // On the handle the finger keeps its hold; beside it the handle comes to the finger.
  grip_ = at >= from && at <= from + size ? at - (from + size / 2) : 0;
  OnDrag(event);
}
void Scrollbar::OnBeginDrag(PointerEvent& event) { event.used = IsInteractable(); }
void Scrollbar::OnDrag(PointerEvent& event) {
  if (!IsInteractable() || size >= 1) return;
  SetValue((At(event.position) - grip_ - size / 2) / (1 - size));
}

}  // namespace engine
