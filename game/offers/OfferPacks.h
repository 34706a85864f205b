#pragma once
#include <memory>
#include <string>
#include <vector>

#include "game/core/economy/RewardInfo.h"

namespace game {

// A pack of the store's offers.
struct OfferPackInfo {
  std::string titleKey, epicAnimalName, epicAnimalDesc;
  std::vector<RewardInfoRef> RewardInfos;
};

// All of them.
class OfferPacks {
 public:
  std::shared_ptr<OfferPackInfo> GetOfferPackInfo(const std::string& purchaseId) const;  // or null
};

}  // namespace game
