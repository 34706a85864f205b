#include "game/live_events/AOTDManagerUI.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(AOTDManagerUI)

void AOTDManagerUI::Show() { engine::NotBuilt("AOTDManagerUI::Show"); }
void AOTDManagerUI::Hide() { engine::NotBuilt("AOTDManagerUI::Hide"); }

}  // namespace game
