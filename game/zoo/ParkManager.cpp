#include "game/zoo/ParkManager.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(ParkManager)

bool ParkManager::AreParksUnlocked() const {
  engine::NotBuilt("ParkManager::AreParksUnlocked");
  return {};
}
int ParkManager::GetParkLevel(int) const {
  engine::NotBuilt("ParkManager::GetParkLevel");
  return {};
}

}  // namespace game
