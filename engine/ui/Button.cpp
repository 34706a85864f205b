#include "engine/ui/Button.h"

namespace engine {

FIELDS(Button, click)
HANDLERS(Button, Click)

void Button::Click() {
  if (IsActive() && IsInteractable()) click.Invoke();
}
void Button::OnPointerClick(PointerEvent&) { Click(); }

}  // namespace engine
