#include "game/offers/TraderManagerUI.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(TraderManagerUI)

void TraderManagerUI::Show() { engine::NotBuilt("TraderManagerUI::Show"); }
void TraderManagerUI::Hide() { engine::NotBuilt("TraderManagerUI::Hide"); }

}  // namespace game
