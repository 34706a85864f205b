#include "game/screens/ButtonFlash.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(ButtonFlash, autoFlashOnce)
HANDLERS(ButtonFlash, Flash, StopFlash)

void ButtonFlash::Flash() { NotBuilt("ButtonFlash::Flash"); }
void ButtonFlash::StopFlash() { NotBuilt("ButtonFlash::StopFlash"); }
void ButtonFlash::SetOriginalColors() { NotBuilt("ButtonFlash::SetOriginalColors"); }

}  // namespace game
