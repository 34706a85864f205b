#include "game/offers/AiSaleSource.h"

#include <fmt/format.h>

#include <algorithm>
#include <map>

#include "game/core/ConfigTable.h"
#include "game/core/save/Cloud.h"
#include "game/progression/npsManager.h"

namespace game {

AiSaleSource::AiSaleSource(OfferPackType type, AiSaleOnlineData online, const std::string& saved)
    : online(std::move(online)),
      type_(type),
      saleListData(saved + "_saleListData", PersistenceType::Latest),
      saleTimeData(saved + "_saleTimeData", PersistenceType::Latest) {}

bool AiSaleSource::IsOpen() const {
  const AiSaleItemData* present = online.GetActiveTimeData();
  return present && saleTimeData.Value() != present->key;
}

// So many of each kind and so many altogether, each product once.
std::vector<AiSaleData*> AiSaleSource::Pick(std::vector<AiSaleData>& table,
                                            const std::vector<std::string>& purchaseIds) const {
  std::map<SaleType, int> counts;
  std::vector<AiSaleData*> picked;
  for (const std::string& id : purchaseIds) {
    AiSaleData* row = FindSale(table, id);
    if (!row || (npsManager::IsActive() && row->IsNpsIgnore()) ||
        static_cast<int>(picked.size()) >= online.totalCount ||
        counts[row->saleType] >= online.sameCount ||
        std::find(picked.begin(), picked.end(), row) != picked.end() || !row->IsActive())
      continue;
    ++counts[row->saleType];
    picked.push_back(row);
  }
  return picked;
}

void AiSaleSource::Offer(std::vector<AiSaleData>& table,
                         const std::vector<std::string>& purchaseIds) {
  if (!IsOpen()) return;
  std::vector<std::string> ids;
  for (const AiSaleData* row : Pick(table, purchaseIds)) ids.push_back(row->purchaseId);
  if (ids.empty()) return;  // the next list may do better
  saleListData = fmt::format("{}", fmt::join(ids, ","));
  saleTimeData = online.GetActiveTimeData()->key;
  Cloud::Provider().Storage.Save();
}

std::vector<AiSaleData*> AiSaleSource::List(std::vector<AiSaleData>& table) const {
  if (!IsEnable() || IsOpen()) return {};
  std::vector<AiSaleData*> rows = Pick(table, Split(saleListData, ','));
  for (AiSaleData* row : rows) row->offerPackType = type_;
  return rows;
}

void AiSaleSource::Bought(const std::string& purchaseId) {
  std::vector<std::string> ids = Split(saleListData, ',');
  std::erase(ids, purchaseId);
  saleListData = fmt::format("{}", fmt::join(ids, ","));
}

}  // namespace game
