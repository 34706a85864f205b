#pragma once
#include <memory>
#include <set>
#include <string>
#include <vector>

#include "game/core/Table.h"
#include "game/core/online/OnlineTimeDataBase.h"
#include "game/offers/OfferPackInfo.h"

namespace game {

// All packs of the store's offers, and the time in which they are on sale. The live operations
// switch packs on, or the online block "SaleOfferPacks" while they don't answer.
class OfferPacks {
 public:
  using Rows = std::vector<std::shared_ptr<OfferPackInfo>>;
  virtual ~OfferPacks() = default;
  std::string startTime, endTime;  // hours of UTC: "2021030508"

  virtual void Initialise();
  virtual void UpdateOnlineParam(bool isOnlySalePush);
  bool IsActive() const;               // there is something to buy
  int GetRemainingTime() const;        // seconds; 0 or less: the offers are over
  bool IsTimeExired() const;           // they are over, or have not begun
  bool IsHasUnlockAreaBundle() const;  // one of them sells a world
  bool IsSalePushDisable() const { return _salePushDisable.IsEnable(); }
  std::string discountTitleKey();  // how discounts are called this time

  OfferPackInfo* GetOfferPackInfo(const std::string& purchaseId) const;  // null: none sells it
  const Rows& vipInfos() const { return _vipInfos; }                     // for VIP players
  Rows AllRows() const;
  void SortInfoList();
  // Shows these as recommended to the player, and no others.
  void SetAiOffers(const std::vector<std::string>& purchaseIds);

  // Whether one that can be bought only once has been bought. Only packs of this table know.
  virtual bool IsOfferPackPurchased(const OfferPackInfo& row) const;
  void ChangePurchaseIdState(const OfferPackInfo& row, bool isBought);  // the caller saves

  // Each row is in one of the lists: plain, for a time, recommended.
  Rows infos, limitInfos, aiInfos;

 protected:
  template <class Row>
  void LoadRows(const char* table) {
    for (Row& row : ReadTable<Row>(table)) AddRow(std::make_shared<Row>(std::move(row)));
  }

 private:
  bool HasPack(bool (*fits)(OfferPackInfo&)) const;  // on offer, beside those recommended
  void AddRow(const std::shared_ptr<OfferPackInfo>& row);
  Rows& ListOf(const OfferPackInfo& row);
  Rows _vipInfos;
  std::set<std::string> products_;  // of the table
  OnlineTimeDataBase _salePushDisable;
};

// Checks a row of such a table: a card that names a percentage needs one.
void CheckPercent(const OfferPackInfo& row, const ReadContext& place);

// Whether the pack is on sale now, and has a place on the page of offers.
bool IsOffered(OfferPackInfo& row);

}  // namespace game
