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

int EconomyManager::GetCrateValue(int) const {
  NotBuilt("EconomyManager::GetCrateValue");
  return 5;
}
bool EconomyManager::IsPurchasedLuckyLamb() const {
  NotBuilt("EconomyManager::IsPurchasedLuckyLamb");
  return false;
}

void EconomyManager::ShopButtonsInteractible() {
  NotBuilt("EconomyManager::ShopButtonsInteractible");
}
void EconomyManager::ResetUseReviveBirdCount() {
  NotBuilt("EconomyManager::ResetUseReviveBirdCount");
}

}  // namespace game
