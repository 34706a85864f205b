#pragma once
#include <string>

#include "game/offers/OfferPackInfo.h"

namespace game {

NAMED_ENUM(SaleType, Normal, UnlockPointBundle, EpicBundle, AnimalBundle, MapBundle, CoinBundle)

// A product of the special sale: a row of "Kalto/Config/SpecialSale".
class SpecialSaleData : public OfferPackInfo {
 public:
  SpecialSaleData() { offerPackType = OfferPackType::SpecialSale; }
  void Finish() override;

  bool IsActive() override;
  void Analytic() override;
  int coin() const;       // all that a pack of coins brings; 0 for others
  int extraCoin() const;  // those that only the sale brings
  bool IsCoinBundle() const { return saleType == SaleType::CoinBundle; }

  std::string originalPriceCN;  // as the Chinese editions write it
  std::string percentCN;        // and what they save
  SaleType saleType{};
};

inline void VisitRecord(SpecialSaleData& row, FieldVisitor& visit) {
  visit("purchaseId", row.purchaseId);
  visit("originalPurchaseId", row.originalPurchaseId);
  visit("originalPriceCN", row.originalPriceCN);
  visit("percent", row.percent);
  visit("percentCN", row.percentCN);
  visit("saleType", row.saleType);
  visit("titleKey", row.titleKey);
  visit("descKey", row.descKey);
  visit("iconPath", row.iconPath);
  visit("showHelpBtn", row.showHelpBtn);
  VisitRecord(row.columns, visit);
}

// The first of a list with this product; null: there is none.
template <class Rows>
auto FindSale(Rows& rows, const std::string& purchaseId) {
  for (auto& row : rows)
    if (row.purchaseId == purchaseId) return &row;
  return static_cast<decltype(&*rows.begin())>(nullptr);
}

}  // namespace game
