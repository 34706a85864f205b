#include "engine/ui/Slider.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/Canvas.h"

namespace engine {

FIELDS(Slider, value, minValue, maxValue, wholeNumbers, fill, handle, onValueChanged)
HANDLERS(Slider, SetValue)

float Slider::Held(float v) const {
  v = Clamp(v, std::min(minValue, maxValue), std::max(minValue, maxValue));
  return wholeNumbers ? std::round(v) : v;
}
float Slider::normalised() const {
  return maxValue == minValue ? 0 : Clamp01((value - minValue) / (maxValue - minValue));
}

void Slider::SetWithoutCall(float v) {
  value = Held(v);
  Show();
}
void Slider::SetValue(float v) {
  const float before = value;
  SetWithoutCall(v);
  if (value != before) onValueChanged.Invoke(static_cast<double>(value));
}

void Slider::OnEnable() {
  Control::OnEnable();
  Show();
}
void Slider::OnUpdate() {
  Control::OnUpdate();
  if (normalised() != shownAt_) Show();
}

void Slider::Show() {
  const float at = shownAt_ = normalised();
  if (fill) fill->SetAnchors({0, fill->anchorMin().y}, {at, fill->anchorMax().y});
  if (handle) handle->SetAnchors({at, handle->anchorMin().y}, {at, handle->anchorMax().y});
}

void Slider::Follow(const PointerEvent& event) {
  if (!IsInteractable()) return;
  const Transform* above = handle && handle->parent() ? handle->parent() : transform();
  const RectTransform* track = const_cast<Transform*>(above)->AsRect();
  Vec2 local;
  if (!track || !Canvas::ToLocal(*track, event.position, local)) return;
  const Rect area = track->rect();
  if (area.width <= 0) return;
  SetValue(engine::Lerp(minValue, maxValue, (local.x - area.x) / area.width));
}

void Slider::OnPointerDown(PointerEvent& event) {
  // A bar that only shows something leaves touches to the button or the list it stands on.
  if (!IsInteractable()) event.used = false;
  Control::OnPointerDown(event);
  Follow(event);
}
void Slider::OnBeginDrag(PointerEvent& event) {
  if (!IsInteractable()) event.used = false;
}
void Slider::OnDrag(PointerEvent& event) { Follow(event); }

}  // namespace engine
