#include "game/screens/UIVisible_TicketSystemUnlocked.h"

#include "game/progression/BoostedRunManager.h"

namespace game {

FIELDS(UIVisible_TicketSystemUnlocked)

bool UIVisible_TicketSystemUnlocked::ShouldBeVisible() {
  return BoostedRunManager::Instance()->IsUnlocked();
}

}  // namespace game
