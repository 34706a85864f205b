#include "game/core/liveops/LiveOpsDelegateControllerBase.h"

#include <fmt/format.h>

#include <algorithm>

#include "engine/core/Log.h"
#include "game/offers/OfferPacks.h"
#include "game/offers/SpecialOfferManager.h"
#include "game/store/PaymentManager.h"

namespace game {

void LiveOpsShopDelegateControllerBase::OnReceiveEventsDeleagate(LiveOpsEvent status,
                                                                 const Json& data) {
  Log::Info("OnReceiveEventsDeleagate -> event status = {}", ToString(status));
  if (status == LiveOpsEvent::Waiting) return;
  if (status != LiveOpsEvent::Successed) return OnFail();
  liveOpsData = LiveOpsShopData::Create(data);
  OnSuccess();
}

std::string LiveOpsShopDelegateControllerBase::GetEventId(const std::string& productId) const {
  if (productId.empty() || !liveOpsData) return "";
  const auto& packages = liveOpsData->LiveOpsShopPackageDataList;
  const bool sells = std::any_of(packages.begin(), packages.end(), [&](const auto& package) {
    return package.GameProductId == productId;
  });
  return sells ? liveOpsData->EventId : "";
}

bool LiveOpsShopDelegateControllerBase::IsExistGameProductData(
    const LiveOpsShopPackageData& package) {
  return !package.GameProductId.empty() &&
         PaymentManager::Instance()->GetProductData(package.GameProductId) != nullptr;
}

// The row that sells the package's product, or the one whose product it replaces.
static OfferPackInfo* RowFor(const LiveOpsShopPackageData& package, const OfferPacks& packs) {
  if (OfferPackInfo* row = packs.GetOfferPackInfo(package.GameProductId)) return row;
  OfferPackInfo* row = packs.GetOfferPackInfo(package.GameTargetProductId);
  if (!row) return nullptr;
  row->purchaseId = package.GameProductId;
  row->beReplacedPurchaseId = package.GameTargetProductId;
  return row;
}

void LiveOpsShopDelegateControllerBase::UpdateOfferPacks() const {
  const OfferPacks& packs = *SpecialOfferManager::Instance()->offerPacks;
  int index = -1;
  for (const LiveOpsShopPackageData& package : liveOpsData->LiveOpsShopPackageDataList) {
    ++index;
    OfferPackInfo* row = IsExistGameProductData(package) ? RowFor(package, packs) : nullptr;
    if (!row) continue;
    row->index = index;
    row->enabled = true;
    if (package.PackageTypeStr == ToString(SaleMode::Discount))
      row->percent = fmt::format("{}", package.Discount);
    else if (package.PackageTypeStr == ToString(SaleMode::AdditionalCoins))
      row->percent = std::to_string(package.ExtraCurrencyCount);
  }
}

}  // namespace game
