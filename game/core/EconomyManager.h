#pragma once
#include <string>
#include <vector>

#include "game/core/EconomyData.h"
#include "game/core/Singleton.h"
#include "game/run/Area.h"

namespace game {

// The player's coins, and what things cost.
class EconomyManager : public Singleton<EconomyManager> {
  COMPONENT(EconomyManager, Singleton<EconomyManager>)
 public:
  EconomyData economyData;

  int ProcessCostReduction(int cost, Area area) const;  // as that world charges it
  int GetCrateValue(int index) const;                   // coins, by the last area that was unlocked
  bool IsPurchasedLuckyLamb() const;
  std::vector<int> crateMinValues, crateMaxValues;  // coins of a crate, by area
  // False, and the shop is offered, when there are not enough coins.
  bool MakePayment(int cost, const std::string& purchaseType, const std::string& purchaseID,
                   bool save);
  void ShopButtonsInteractible();  // those that pay real money, while the shop can be reached
  void ResetUseReviveBirdCount();  // revive birds used in this run
};

}  // namespace game
