/*
 * Keeps one receiver for each kind of payment answer, together with the single entry point that
 * hands the answers out. KaltoNxoSDK parses the JSON text, then gives Callback the answer's type,
 * its code and the whole object. The receivers are static, so each kind has one for the whole
 * program, and setting another replaces it.
 */
#pragma once
#include <functional>
#include <string>
#include <vector>

#include "engine/core/Json.h"
#include "game/platform/KaltoNxoConstants.h"
#include "game/platform/KaltoNxoIAPReceipt.h"
#include "game/platform/KaltoNxoProductData.h"
#include "game/platform/KaltoNxoSubscriptionInfo.h"

namespace game {

// Takes the payment service's answers, 2001 to 2014, out of those of the publisher's SDK, and calls
// the receiver of each. Receivers are set through KaltoNxoPayment.
struct KaltoNxoPaymentDelegate {
  using Text = const std::string&;
  using ProductList = const std::vector<KaltoNxoProductData>&;  // empty when it failed
  using Purchase = std::function<void(PayEvent status, Text orderId, Text channelOrderid,
                                      Text productId, Text extra, PayType payType)>;
  using Products = std::function<void(bool success, ProductList products)>;
  using Receipt = std::function<void(Text productId, const KaltoNxoIAPReceipt& receipt)>;
  using Subscriptions =
      std::function<void(int resultCode, double serverTime,
                         const std::vector<KaltoNxoSubscriptionInfo>& subscriptions)>;
  using Code = std::function<void(int resultCode)>;
  using CodeAndNumber = std::function<void(int resultCode, int visible)>;
  using CodeAndTexts =
      std::function<void(int resultCode, const std::vector<std::string>& products)>;
  using CodeAndProduct =
      std::function<void(int resultCode, const KaltoNxoProductData* productData)>;  // null: none
  using CodeAndProducts = std::function<void(int resultCode, ProductList products)>;
  using Confirmed = std::function<void(bool success, Text error)>;

  // Inline static members are defined right here, so no source file has to define them. Each
  // starts empty, and calling an empty std::function throws std::bad_function_call.
  static inline Purchase _purchaseDelegate;
  // These three have the same signature but a place each, so setting the receiver of restored
  // purchases leaves that of lost orders alone.
  static inline Products _requestProductsInfoDelegate, _lossOrderIdPurchasesDelegate,
      _restorePurchasesDelegate;
  static inline Receipt _validatePaymentDelegate;
  static inline CodeAndProducts _verifyProductsInfoDelegate;
  static inline Subscriptions _querySubscriptionsDelegate;
  static inline CodeAndTexts _fetchStorePromotionOrderDelegate;
  static inline Code _updateStorePromotionVisibilityDelegate, _updateStorePromotionOrderDelegate;
  static inline CodeAndProduct _getPromotionProductDelegate;
  static inline CodeAndNumber _fetchPromotionVisibilityDelegate;
  static inline Confirmed _sendGoodsOverDelegate, _sendGoodsFailDelegate;

  // KaltoNxoSDK calls this for answers of other types too, and also when the text was not a JSON
  // object, so flag and obj both have to be checked before a field is used.
  static void Callback(int flag, int resultCode, const Json& obj);
};

}  // namespace game
