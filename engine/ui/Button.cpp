#include "engine/ui/Button.h"

#include "engine/sound/Sound.h"

namespace engine {

FIELDS(Button, click, sound)
HANDLERS(Button, Click)

void Button::Click() {
  if (!IsActive() || !IsInteractable()) return;
  if (!sound.empty()) Sound::Post(sound);
  click.Invoke();
}
// What came up under a resting finger is not meant.
void Button::OnPointerClick(PointerEvent&) {
  if (beganOnIt()) Click();
}

}  // namespace engine
