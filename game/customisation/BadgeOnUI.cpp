#include "game/customisation/BadgeOnUI.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(BadgeOnUI)

void BadgeOnUI::SetupMap(Area, int) { NotBuilt("BadgeOnUI::SetupMap"); }

}  // namespace game
