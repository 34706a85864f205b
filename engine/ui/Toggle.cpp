#include "engine/ui/Toggle.h"

#include "engine/scene/SceneObject.h"
#include "engine/ui/ToggleGroup.h"

namespace engine {

FIELDS(Toggle, isOn, onMark, offMark, group, onValueChanged)
HANDLERS(Toggle, SetIsOn)

void Toggle::OnEnable() {
  Control::OnEnable();
  if (group) group->toggles_.emplace_back(this);
  Show();
}
void Toggle::OnDisable() {
  Control::OnDisable();
  if (group) std::erase(group->toggles_, Ref<Toggle>(this));
}
void Toggle::OnUpdate() {
  Control::OnUpdate();
  if (shownOn_ != static_cast<int>(isOn)) Show();
}

void Toggle::Show() {
  shownOn_ = static_cast<int>(isOn);
  if (onMark) onMark->SetActive(isOn);
  if (offMark) offMark->SetActive(!isOn);
}

void Toggle::SetWithoutCall(bool on) {
  isOn = on;
  Show();
}

void Toggle::SetIsOn(bool on) {
  if (on == isOn) return;
  SetWithoutCall(on);
  if (on && group) {
    const std::vector<Ref<Toggle>> others = group->toggles_;
    for (const Ref<Toggle>& other : others)
      if (other && other.get() != this) other->SetIsOn(false);
  }
  onValueChanged.Invoke(on ? 1.0 : 0.0);
}

void Toggle::OnPointerClick(PointerEvent&) {
  if (!IsInteractable() || (isOn && group)) return;
  SetIsOn(!isOn);
}

}  // namespace engine
