#pragma once
#include <string>
#include <vector>

#include "game/core/economy/RewardInfo.h"
#include "game/offers/SaleMode.h"
#include "game/store/OfferPackType.h"

namespace game {

// A product as an offer presents it, and what it brings besides. Tables of offers derive theirs.
class OfferPackInfo {
 public:
  virtual ~OfferPackInfo() = default;

  virtual bool IsActive();  // on sale, and the player can use it
  // Whether the node progression hides it.
  virtual bool IsNpsIgnore() const { return hiddenByNodes; }
  virtual void Analytic();               // it was bought
  virtual void UpdatePurchaseState() {}  // and counts towards what can be bought a day
  bool HasRewardType(RewardType type) const;
  int GetRewardCount(RewardType type) const;
  float GetPercent() const;  // more coins: 0.5 for half as many again

  int index = 0;                     // their order
  std::string purchaseId;            // the product
  std::string originalPurchaseId;    // has the price before the sale
  std::string beReplacedPurchaseId;  // the product it was, before the live operations changed it
  bool enabled = false;              // on sale now
  SaleMode mode{};
  OfferPackType offerPackType = OfferPackType::Sale;
  bool isAiOffer = false;  // recommended to this player
  std::string titleKey, descKey, iconPath, percent;
  std::string epicAnimalName, epicAnimalDesc;  // terms
  bool showHelpBtn = false;
  bool hiddenByNodes = false;
  bool isRepeated = false;  // can be bought again
  std::vector<RewardInfoRef> RewardInfos;
};

}  // namespace game
