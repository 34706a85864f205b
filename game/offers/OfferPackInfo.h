#pragma once
#include <string>
#include <vector>

#include "game/core/economy/RewardInfo.h"
#include "game/offers/SaleMode.h"

namespace game {

// A pack of the store's offers.
class OfferPackInfo {
 public:
  virtual ~OfferPackInfo() = default;

  int index = 0;           // their order
  std::string purchaseId;  // the product
  bool enabled = false;    // on sale now
  SaleMode mode{};
  std::string percent;
  std::string titleKey, epicAnimalName, epicAnimalDesc;  // terms
  std::vector<RewardInfoRef> RewardInfos;
  std::string beReplacedPurchaseId;  // the product it was, before the live operations changed it
};

}  // namespace game
