#pragma once
#include <string>
#include <vector>

#include "game/core/save/PersistentValue.h"
#include "game/offers/AiSaleData.h"
#include "game/offers/AiSaleOnlineData.h"

namespace game {

// A service that says which products a player is offered. In each of its times the first list
// counts, until that time ends; what was bought leaves the list.
class AiSaleSource {
 public:
  // saved: the key of the list in the save.
  AiSaleSource(OfferPackType type, AiSaleOnlineData online, const std::string& saved);

  bool IsEnable() const { return online.IsEnable() && online.GetActiveTimeData(); }
  bool IsOpen() const;  // it has given no list in the present time
  void Offer(std::vector<AiSaleData>& table, const std::vector<std::string>& purchaseIds);
  // What it offers now, as far as the player can use it.
  std::vector<AiSaleData*> List(std::vector<AiSaleData>& table) const;
  void Bought(const std::string& purchaseId);  // the caller saves

  AiSaleOnlineData online;

 private:
  std::vector<AiSaleData*> Pick(std::vector<AiSaleData>& table,
                                const std::vector<std::string>& purchaseIds) const;

  OfferPackType type_;
  CloudString saleListData, saleTimeData;  // "iap_a,iap_b", and the time that they are for
};

}  // namespace game
