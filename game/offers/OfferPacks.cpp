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

bool OfferPacks::IsOfferPackPurchased(const OfferPackInfo& row) const {
  const auto bought = [](const std::string& id) {
    return !id.empty() && CloudBool("OfferPacks_" + id, PersistenceType::Highest);
  };
  return bought(row.purchaseId) || bought(row.beReplacedPurchaseId);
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
