#include "game/core/EconomyManager.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(EconomyManager)

int EconomyManager::ProcessCostReduction(int cost, Area) const {
  NotBuilt("EconomyManager::ProcessCostReduction");
  return cost;
}
bool EconomyManager::MakePayment(int, const std::string&, const std::string&, bool) {
  NotBuilt("EconomyManager::MakePayment");
  return false;
}

}  // namespace game
