#include "game/progression/BoostedRunManager.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(BoostedRunManager)

bool BoostedRunManager::IsUnlocked() const {
  NotBuilt("BoostedRunManager::IsUnlocked");
  return false;
}

int BoostedRunManager::TicketCount() const {
  NotBuilt("BoostedRunManager::TicketCount");
  return 0;
}

bool BoostedRunManager::IsBoostActive() const {
  NotBuilt("BoostedRunManager::IsBoostActive");
  return false;
}
void BoostedRunManager::OnPlayerReset() { NotBuilt("BoostedRunManager::OnPlayerReset"); }

}  // namespace game
