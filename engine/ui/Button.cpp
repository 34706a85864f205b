#include "engine/ui/Button.h"

#include "engine/sound/Sound.h"

namespace engine {

FIELDS(Button, click, answersPress, sound)
HANDLERS(Button, Click)

void Button::Click() {
  if (!IsActive() || !IsInteractable()) return;
  if (!sound.empty()) Sound::Post(sound);
  click.Invoke();
}
void Button::OnPointerDown(PointerEvent& event) {
  Control::OnPointerDown(event);
  if (answersPress && beganOnIt()) Click();
}
// What came up under a resting finger is not meant.
void Button::OnPointerClick(PointerEvent& touch) {
  if (beganOnIt() && !answersPress && !touch.dragging) Click();
}

}  // namespace engine
