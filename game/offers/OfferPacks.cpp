#include "game/offers/OfferPacks.h"

#include <algorithm>

#include "engine/core/Log.h"
#include "game/core/save/PersistentValue.h"

namespace game {

OfferPackInfo* OfferPacks::GetOfferPackInfo(const std::string& purchaseId) const {
  if (purchaseId.empty()) return nullptr;
  for (const Rows* rows : {&infos, &_vipInfos, &limitInfos, &aiInfos})
    for (const auto& row : *rows)
      if (row->purchaseId == purchaseId || row->beReplacedPurchaseId == purchaseId)
        return row.get();
  return nullptr;
}

void OfferPacks::SortInfoList() {
  std::stable_sort(infos.begin(), infos.end(),
                   [](const auto& a, const auto& b) { return a->index < b->index; });
}
void OfferPacks::UpdateOnlineParam(bool) { NotBuilt("OfferPacks::UpdateOnlineParam"); }

// A special sale keeps its own: what was bought there can still be had in the store.
static CloudBool PurchaseState(const OfferPackInfo& row) {
  const std::string& id =
      row.beReplacedPurchaseId.empty() ? row.purchaseId : row.beReplacedPurchaseId;
  const bool isSpecial = row.offerPackType == OfferPackType::SpecialSale;
  return {(isSpecial ? "SpecialSale_" : "OfferPacks_") + id, PersistenceType::Highest};
}
bool OfferPacks::IsOfferPackPurchased(const OfferPackInfo& row) const { return PurchaseState(row); }
void OfferPacks::ChangePurchaseIdState(const OfferPackInfo& row, bool isBought) {
  PurchaseState(row) = isBought;
}

// ---- recommendations

OfferPacks::Rows& OfferPacks::ListOf(const OfferPackInfo& row) {
  if (row.isAiOffer) return aiInfos;
  return row.mode == SaleMode::VipGift           ? _vipInfos
         : row.mode == SaleMode::LimitActivities ? limitInfos
                                                 : infos;
}

void OfferPacks::SetAiOffers(const std::vector<std::string>& purchaseIds) {
  Rows all;
  for (Rows* rows : {&infos, &_vipInfos, &limitInfos, &aiInfos}) {
    all.insert(all.end(), rows->begin(), rows->end());
    rows->clear();
  }
  for (const auto& row : all) {
    row->isAiOffer =
        std::find(purchaseIds.begin(), purchaseIds.end(), row->purchaseId) != purchaseIds.end();
    row->offerPackType = row->isAiOffer ? OfferPackType::AiOffer : OfferPackType::Sale;
    ListOf(*row).push_back(row);
  }
  const auto place = [&](const auto& row) {
    return std::find(purchaseIds.begin(), purchaseIds.end(), row->purchaseId);
  };
  std::stable_sort(aiInfos.begin(), aiInfos.end(),
                   [&](const auto& a, const auto& b) { return place(a) < place(b); });
  SortInfoList();
}

}  // namespace game
