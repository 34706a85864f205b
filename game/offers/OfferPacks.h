#pragma once
#include <memory>
#include <string>
#include <vector>

#include "game/offers/OfferPackInfo.h"

namespace game {

// All packs of the store's offers, and the time in which they are on sale.
class OfferPacks {
 public:
  virtual ~OfferPacks() = default;
  std::string startTime, endTime;  // hours of UTC: "2021030508"

  OfferPackInfo* GetOfferPackInfo(const std::string& purchaseId) const;  // null: none sells it
  const std::vector<std::shared_ptr<OfferPackInfo>>& vipInfos() const;   // for VIP players
  void SortInfoList();
  virtual void UpdateOnlineParam(bool isOnlySalePush);  // as the publisher's parameter says
};

}  // namespace game
