#include "game/platform/RevivePanelButton.h"

#include "game/core/sound/AudioGlobal.h"

namespace game {

FIELDS(RevivePanelButton, use, revivePanel)
HANDLERS(RevivePanelButton, Click)

void RevivePanelButton::Click() {
  AudioGlobal::UIClick();
  if (revivePanel) revivePanel->revive(use);
}

}  // namespace game
