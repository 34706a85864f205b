#pragma once
#include <memory>
#include <string>
#include <vector>

#include "game/offers/OfferPackInfo.h"

namespace game {

// All packs of the store's offers, and the time in which they are on sale.
class OfferPacks {
 public:
  using Rows = std::vector<std::shared_ptr<OfferPackInfo>>;
  virtual ~OfferPacks() = default;
  std::string startTime, endTime;  // hours of UTC: "2021030508"

  OfferPackInfo* GetOfferPackInfo(const std::string& purchaseId) const;  // null: none sells it
  const Rows& vipInfos() const { return _vipInfos; }                     // for VIP players
  void SortInfoList();
  virtual void UpdateOnlineParam(bool isOnlySalePush);  // as the publisher's parameter says
  // Shows these as recommended to the player, and no others.
  void SetAiOffers(const std::vector<std::string>& purchaseIds);

  // Whether one that can be bought only once has been bought.
  virtual bool IsOfferPackPurchased(const OfferPackInfo& row) const;
  void ChangePurchaseIdState(const OfferPackInfo& row, bool isBought);  // the caller saves

  Rows infos, limitInfos,
      aiInfos;  // each row is in one of the lists: plain, for a time, recommended

 private:
  Rows& ListOf(const OfferPackInfo& row);
  Rows _vipInfos;
};

}  // namespace game
