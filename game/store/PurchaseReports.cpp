#include "game/store/PurchaseReports.h"

#include "game/ads_analytics/CustomAnalytic.h"
#include "game/ads_analytics/CustomAnalyticUtils.h"
#include "game/ads_analytics/Report.h"
#include "game/ads_analytics/SpecialAnalyticManager.h"
#include "game/ads_analytics/SwrveAnalyitcs.h"
#include "game/ads_analytics/SwrveCustomUserProperty.h"
#include "game/ads_analytics/SwrveIapConstants.h"
#include "game/ads_analytics/UXLOManager.h"
#include "game/core/liveops/LiveOpsManager.h"
#include "game/core/save/ValueText.h"
#include "game/offers/TraderManager.h"
#include "game/platform/KaltoNxoIAPReceipt.h"
#include "game/store/PaymentManager.h"
#include "game/store/subscriptions/SubscribeAnalyticUtils.h"

namespace game {

static std::string TraderVariant(const std::string& purchaseId) {
  constexpr std::string_view kPrefix = TraderManager::kProduct;
  std::string variant = purchaseId;
  if (const size_t at = variant.find(kPrefix); at != std::string::npos)
    variant.erase(at, kPrefix.size());
  return variant;
}

void ReportPurchaseAsked(const ProductData& data, OfferPackType packType, PayType payType) {
  const KaltoNxoProductData& product = data.product;
  if (PaymentManager::IsAnimal(product.productId))
    Report("animalPurchaseAsked", TraderVariant(product.productId));
  else
    Report("purchaseAsked", product.productId);
  SpecialAnalyticManager::Instance()->OnChargeRequest(data, payType);
  if (packType == OfferPackType::Sale) LiveOpsManager::Instance()->IAPClick(product.productId);
  UXLOManager::Instance()->UploadIapPurchaseBegin(&product);
}

void ReportLevelOf(const std::string& purchase) {
  Report("productLevel", purchase, CustomAnalyticUtils::GetLevel());
}

static void ReportPaid(const ProductData& data) {
  const std::string& id = data.product.productId;
  const int level = CustomAnalyticUtils::GetLevel();
  if (PaymentManager::IsAnimal(id))
    Report("animalPurchasePaid", TraderVariant(id), level);
  else {
    Report("purchasePaid", id, level);
    SwrveAnalyitcs::CustomEventNew(
        SwrveIapConstants::IAP_PURCHASE,
        {{SwrveIapConstants::PURCHASE_SUCCESS, id},
         {SwrveIapConstants::PURCHASE_PAYMENT, ToValueText(data.defaultPrice)}});
  }
  SpecialAnalyticManager::Instance()->OnChargeSuccess(data);
}

void ReportPurchaseAnswer(const ProductData& data, OfferPackType packType, PayEvent status) {
  const std::string& id = data.product.productId;
  Report("purchaseAnswered", ToString(status));
  if (status == PayEvent::PaySuccess) {
    if (packType == OfferPackType::Sale) LiveOpsManager::Instance()->IAPBuy(id);
    ReportPaid(data);
  } else {
    if (status == PayEvent::PayFail) CustomAnalytic::OnRechargeFail(data.orderId);
    UXLOManager::Instance()->UploadPurchaseAborted(&data.product);
  }
  if (!PaymentManager::IsSubscribe(id)) return;
  const bool isPaid = status == PayEvent::PaySuccess || status == PayEvent::PayVerifyFail;
  SwrveCustomUserProperty::UpdateUserProperty(id, isPaid ? 2 : 1, PersistenceType::Highest);
  SubscribeAnalyticUtils::PurchaseAnalytic(id, isPaid);
}

void ReportPurchaseReceipt(const ProductData& data, const KaltoNxoIAPReceipt& receipt) {
  const KaltoNxoProductData& product = data.product;
  SwrveAnalyitcs::Iap(product, receipt);
  UXLOManager::Instance()->UploadPurchaseCompleted(&product, receipt.purchaseData);
}

}  // namespace game
