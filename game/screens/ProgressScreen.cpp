#include "game/screens/ProgressScreen.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(ProgressScreen)

void ProgressScreen::UpdateProgress() { NotBuilt("ProgressScreen::UpdateProgress"); }

}  // namespace game
