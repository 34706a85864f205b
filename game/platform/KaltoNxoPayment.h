#pragma once
#include <string>
#include <utility>
#include <vector>

#include "game/platform/KaltoNxoConstants.h"
#include "game/platform/KaltoNxoPaymentDelegate.h"

namespace game {

// The publisher's payment service. Answers come later, to the receivers set here; one that is set
// takes the place of the one before. Off Android nothing happens, and no answer will come.
struct KaltoNxoPayment {
  using Answer = KaltoNxoPaymentDelegate;

  static void RequestProductsInfo();
  static void ProductInfoWithProductId(const std::string& productId);
  static void Purchase(const std::string& productId, PayType payType, const std::string& extra);
  static void Purchase(const std::string& productId, const std::string& extra);
  static void Purchase(const std::vector<PayType>& payTypes, const std::string& productId,
                       const std::string& extra);
  static void RestorePurchases();
  static void QueryLossOrder();  // what was paid and not confirmed
  static void QuerySubscriptions(bool excludeOldTransactions);
  static void RequestGoogleCode();
  // Tells the shop that orders have been delivered: it never reports them as lost again.
  static void SendGoodsOver(const std::vector<std::string>& orders);
  static void SendGoodsFail(const std::vector<std::string>& orders);
  static std::vector<PayType> GetPayTypes();  // at once

  // ---- what the shop itself promotes: on iOS only
  static void ReadyToContinuePurchaseFromPromotion() {}
  static void CancelPromotion() {}
  static void GetPromotionProduct() {}
  static void UpdateStorePromotionVisibility(bool /*visible*/, const std::string& /*productId*/) {}
  static void UpdateStorePromotionOrder(const std::vector<std::string>& /*productids*/) {}
  static void FetchStorePromotionOrder() {}
  static void FetchStorePromotionVisibilityForProduct(const std::string& /*productId*/) {}

  static void SetPurchaseDelegate(Answer::Purchase r) { Answer::_purchaseDelegate = std::move(r); }
  static void SetRequestProductsInfoDelegate(Answer::Products r) {
    Answer::_requestProductsInfoDelegate = std::move(r);
  }
  static void SetLossOrderIdPurchasesDelegate(Answer::Products r) {
    Answer::_lossOrderIdPurchasesDelegate = std::move(r);
  }
  static void SetValidatePaymentDelegate(Answer::Receipt r) {
    Answer::_validatePaymentDelegate = std::move(r);
  }
  static void SetRestorePurchasesDelegate(Answer::Products r) {
    Answer::_restorePurchasesDelegate = std::move(r);
  }
  static void SetVerifyProductsInfoDelegate(Answer::CodeAndProducts r) {
    Answer::_verifyProductsInfoDelegate = std::move(r);
  }
  static void SetQuerySubscriptionsDelegate(Answer::Subscriptions r) {
    Answer::_querySubscriptionsDelegate = std::move(r);
  }
  static void SetFetchStorePromotionOrderDelegate(Answer::CodeAndTexts r) {
    Answer::_fetchStorePromotionOrderDelegate = std::move(r);
  }
  static void SetUpdateStorePromotionVisibilityDelegate(Answer::Code r) {
    Answer::_updateStorePromotionVisibilityDelegate = std::move(r);
  }
  static void SetUpdateStorePromotionOrderDelegate(Answer::Code r) {
    Answer::_updateStorePromotionOrderDelegate = std::move(r);
  }
  static void SetGetPromotionProductDelegate(Answer::CodeAndProduct r) {
    Answer::_getPromotionProductDelegate = std::move(r);
  }
  static void SetFetchPromotionVisibilityDelegate(Answer::CodeAndNumber r) {
    Answer::_fetchPromotionVisibilityDelegate = std::move(r);
  }
  static void SetSendGoodsOverDelegate(Answer::Confirmed r) {
    Answer::_sendGoodsOverDelegate = std::move(r);
  }
  static void SetSendGoodsFailDelegate(Answer::Confirmed r) {
    Answer::_sendGoodsFailDelegate = std::move(r);
  }
};

}  // namespace game
