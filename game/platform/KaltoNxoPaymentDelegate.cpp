/*
 * Sorts the SDK's payment answers by number and gives each to the receiver that KaltoNxoPayment's
 * setters stored. Callback checks the range, works out success from the result code and turns the
 * JSON into products, subscriptions, texts or numbers before it tells the receiver. Payments and
 * receipts take their own way through TellPayment and TellReceipt, which share the validating
 * receiver. An answer of the wrong shape throws, so Callback's caller has to be ready for that.
 */
#include "game/platform/KaltoNxoPaymentDelegate.h"

#include <nlohmann/json.hpp>
#include <stdexcept>

#include "engine/core/Log.h"
#include "game/core/KaltoNumbersUtils.h"
#include "game/platform/SdkAnswer.h"

namespace game {
namespace {

// Numbered on from 2001, so SendGoodsFail is 2014. Callback compares with the first and last, so a
// new answer must go between them and match the SDK's number.
NAMED_ENUM(PaymentAnswer, Payment = 2001, RestorePayment, RequestProductsInfo, VerifyProductsInfo,
           LossOrderIdQuery, QuerySubscriptions, FetchPromotionVisibility, FetchStorePromotionOrder,
           UpdateStorePromotionVisibility, UpdateStorePromotionOrder, GetPromotionProduct,
           ValidatePayment, SendGoodsOver, SendGoodsFail)

// The objects of "data", which must be there.
template <class T>
std::vector<T> ListOf(const Json& obj) {
  // An absent list is an error, while an empty one gives an empty result.
  if (!obj.is_object() || !obj.contains("data") || !obj["data"].is_array())
    throw std::runtime_error("the answer's \"data\" is no list");
  std::vector<T> list;
  for (const Json& item : obj["data"]) {
    // Nulls are skipped, so the result can be shorter than the answer's list.
    if (item.is_null()) continue;
    if (!item.is_object())
      throw std::runtime_error("an item of the answer's \"data\" is no object");
    list.push_back(T::Create(item));
  }
  return list;
}

std::vector<std::string> PromotionOrder(const Json& obj) {
  std::vector<std::string> products;
  // No order at all is allowed here and gives an empty list, unlike "data" in ListOf.
  if (!obj.is_object() || !obj.contains("storePromotionOrder")) return products;
  const Json& list = obj["storePromotionOrder"];
  if (!list.is_array()) throw std::runtime_error("\"storePromotionOrder\" is no list");
  for (const Json& item : list) {
    // Skipping a null would move the products after it up a place, and in this list the position
    // carries the meaning.
    if (item.is_null()) throw std::runtime_error("\"storePromotionOrder\" holds a null");
    products.push_back(TextOf(item));
  }
  return products;
}

// A text that should be there; the log says so when it isn't.
std::string Expect(const SdkAnswer& answer, const Json& obj, const char* key, const char* called) {
  if (!obj.is_object() || !obj.contains(key)) Log::Info("{} is not set key!", called);
  return answer.Text(key);
}

// Tells the purchase receiver first and the validating one second. The status is passed on as a
// PayEvent, so failures and cancelled payments are told as well.
void TellPayment(int status, const Json& obj) {
  const SdkAnswer answer(obj);
  const std::string orderId = Expect(answer, obj, "orderId", "orderId"),
                    channelOrderid = Expect(answer, obj, "channelOrderid", "channelOrderId");
  // Called for its log entry alone; the number itself is read below.
  Expect(answer, obj, "payType", "payType");
  const int number = answer.Int("payType");
  const std::string productId = Expect(answer, obj, "uniformProductId", "uniformProductId"),
                    extra = Expect(answer, obj, "extra", "extra");
  // 1, 2 and 4 keep their meaning. Everything else, such as 0 or 7, becomes PayTypeChannel, as
  // does 3, which is that type's own number.
  const PayType type = number == 1 || number == 2 || number == 4 ? static_cast<PayType>(number)
                                                                 : PayType::PayTypeChannel;

  Tell(KaltoNxoPaymentDelegate::_purchaseDelegate, static_cast<PayEvent>(status), orderId,
       channelOrderid, productId, extra, type);
  // Copied after the purchase receiver has run, so one set during that call is already used. The
  // copy also stays whole if the receiver is replaced while it runs.
  const auto validate = KaltoNxoPaymentDelegate::_validatePaymentDelegate;
  if (!validate) return;
  // The receipt is read only when somebody wants it. A malformed "extra" throws here, after the
  // purchase receiver has been told.
  validate(productId, answer.Has("extra") ? KaltoNxoIAPReceipt::CreateReveipt_android(obj["extra"])
                                          : KaltoNxoIAPReceipt());
}

void TellReceipt(const Json& obj) {
  const SdkAnswer answer(obj);
  const std::string productId = Expect(answer, obj, "uniformProductId", "uniformProductId");
  const auto validate = KaltoNxoPaymentDelegate::_validatePaymentDelegate;
  // Without a product id there is nothing to tie the receipt to, so nobody is told.
  if (!validate || productId.empty()) return;
  // The iOS receipt lies under "response", where a payment has its Android receipt under "extra".
  // Without one, the receiver gets an empty receipt.
  validate(productId, answer.Has("response") ? KaltoNxoIAPReceipt::CreateReveip_ios(obj["response"])
                                             : KaltoNxoIAPReceipt());
}

}  // namespace

void KaltoNxoPaymentDelegate::Callback(int flag, int resultCode, const Json& obj) {
  using enum PaymentAnswer;
  const auto type = static_cast<PaymentAnswer>(flag);
  // Numbers of other services end here, before the answer is looked at.
  if (type < Payment || type > SendGoodsFail) return;
  if (type != Payment && type != RequestProductsInfo && type != ValidatePayment)
    Log::Info("===========KaltoNxoSDK_ResulType_{}==========", ToString(type));
  // Only 1 counts as success. Some receivers get this yes or no, others the result code itself.
  const bool success = resultCode == KaltoNxoConstants::RUSULT_CODE_SUCCESS;
  // A failed answer need not carry "data", so its list is left empty without a look. Reading it
  // would throw, and the receiver would never hear of the failure.
  const auto products = [&] {
    return success ? ListOf<KaltoNxoProductData>(obj) : std::vector<KaltoNxoProductData>();
  };
  const SdkAnswer answer(obj);
  switch (type) {
    case Payment:
      return TellPayment(resultCode, obj);
    case RestorePayment:
      return Tell(_restorePurchasesDelegate, success, products());
    case RequestProductsInfo:
      return Tell(_requestProductsInfoDelegate, success, products());
    case VerifyProductsInfo:
      return Tell(_verifyProductsInfoDelegate, resultCode, products());
    case LossOrderIdQuery:
      return Tell(_lossOrderIdPurchasesDelegate, success, products());
    case QuerySubscriptions:
      if (!success)
        return Tell(_querySubscriptionsDelegate, resultCode, 0.0,
                    std::vector<KaltoNxoSubscriptionInfo>());
      // The server's time comes as text and is turned into a number for the receiver.
      return Tell(_querySubscriptionsDelegate, resultCode,
                  KaltoNumbersUtils::ToDouble(answer.Text("serverTime")),
                  ListOf<KaltoNxoSubscriptionInfo>(obj));
    case FetchPromotionVisibility:
      return Tell(_fetchPromotionVisibilityDelegate, resultCode,
                  success ? answer.Int("visible") : 0);
    case FetchStorePromotionOrder:
      return Tell(_fetchStorePromotionOrderDelegate, resultCode,
                  success ? PromotionOrder(obj) : std::vector<std::string>());
    case UpdateStorePromotionVisibility:
      return Tell(_updateStorePromotionVisibilityDelegate, resultCode);
    case UpdateStorePromotionOrder:
      return Tell(_updateStorePromotionOrderDelegate, resultCode);
    case GetPromotionProduct: {
      // On failure the receiver gets a null pointer, so it must check before using the product.
      if (!success)
        return Tell(_getPromotionProductDelegate, resultCode,
                    static_cast<const KaltoNxoProductData*>(nullptr));
      const KaltoNxoProductData product = KaltoNxoProductData::Create(obj);
      // The pointer is to a local object and is good only during the call. A receiver that needs
      // the product later must copy it.
      return Tell(_getPromotionProductDelegate, resultCode, &product);
    }
    case ValidatePayment:
      return TellReceipt(obj);
    case SendGoodsOver:
      return Tell(_sendGoodsOverDelegate, success, answer.Text("error"));
    case SendGoodsFail:
      return Tell(_sendGoodsFailDelegate, success, answer.Text("error"));
  }
}

}  // namespace game
