/*
 * Sends the game's payment requests to the Android shop. Requests that are answered later go
 * through Ask, which adds the SDK object and method that will take the answer. The delivery
 * reports and GetPayTypes call the shop directly, and GetPayTypes alone has its result at once.
 */
#include "game/platform/KaltoNxoPayment.h"

#include <nlohmann/json.hpp>

#include "engine/core/Log.h"
#include "game/platform/AndroidCaller.h"
#include "game/platform/KaltoNxoSDK.h"
#include "game/platform/SdkAnswer.h"

namespace game {
namespace {

AndroidCaller& Shop() { return KaltoNxoPaymentForAndroid; }

// A call whose answer comes later names who takes it.
template <class... A>
void Ask(const std::string& method, const A&... arguments) {
  // The receiver's object and method names come last, after the request's own arguments.
  // RequestProductsInfo therefore sends just these two, and ProductInfoWithProductId sends three.
  Shop().Call(method, arguments..., KaltoNxoSDK::SdkObjectName(), KaltoNxoSDK::SdkMethodName);
}

}  // namespace

void KaltoNxoPayment::RequestProductsInfo() { Ask("requestProductsData"); }
void KaltoNxoPayment::ProductInfoWithProductId(const std::string& productId) {
  Ask("requestProductsDataById", productId);
}

void KaltoNxoPayment::Purchase(const std::string& productId, PayType payType,
                               const std::string& extra) {
  // An empty extra goes out as a Java null, not as an empty text.
  const phone::JavaValue given =
      extra.empty() ? phone::JavaValue(nullptr) : phone::JavaValue(extra);
  Ask("purchase", productId, static_cast<int>(payType), given);
}
void KaltoNxoPayment::Purchase(const std::string& productId, const std::string& /*extra*/) {
  // The three forms of Purchase share one Java method name and differ in the arguments they send.
  Ask("purchase", productId);
}
void KaltoNxoPayment::Purchase(const std::vector<PayType>& payTypes, const std::string& productId,
                               const std::string& /*extra*/) {
  // Made a list from the start, so that no types give [] and not null. Wechat and Alipay give
  // {"payType":[1,2]}.
  Json numbers = Json::array();
  for (const PayType type : payTypes) numbers.push_back(static_cast<int>(type));
  Ask("purchase", Json{{"payType", numbers}}.dump(), productId);
}

void KaltoNxoPayment::RestorePurchases() { Ask("restorePurchases"); }
void KaltoNxoPayment::QueryLossOrder() { Ask("queryMissOrder"); }
void KaltoNxoPayment::QuerySubscriptions(bool /*excludeOldTransactions*/) {
  Ask("querySubscriptions");
}
// The Java name differs: the request goes out as "verifyPurchases".
void KaltoNxoPayment::RequestGoogleCode() { Ask("verifyPurchases"); }
void KaltoNxoPayment::SendGoodsOver(const std::vector<std::string>& orders) {
  // The list of orders goes out alone, without the names that Ask would add.
  Shop().Call("sendGoods", orders);
}
void KaltoNxoPayment::SendGoodsFail(const std::vector<std::string>& orders) {
  Shop().Call("sendGoodsFail", orders);
}

std::vector<PayType> KaltoNxoPayment::GetPayTypes() {
  try {
    const Json read = SdkAnswer::Parse(Shop().Call<std::string>("getPayTypeList"));
    // No answer counts as no payment types and is not logged.
    if (read.is_null()) return {};
    const SdkAnswer answer(read);
    const std::pair<const char*, PayType> all[] = {{"wechat", PayType::PayTypeWechat},
                                                   {"alipay", PayType::PayTypeAlipay},
                                                   {"channel", PayType::PayTypeChannel},
                                                   {"carriers", PayType::PayTypeSMS}};
    std::vector<PayType> types;
    // The result follows this table's order, not the answer's. With wechat and channel at 1 and
    // the others at 0, it is PayTypeWechat, then PayTypeChannel.
    for (const auto& [key, type] : all)
      if (answer.RequiredInt(key) == 1) types.push_back(type);
    return types;
  } catch (...) {
    // Whatever is thrown while asking or reading ends here, and types already found are given up
    // with it.
    Log::Exception("KaltoNxoPayment::GetPayTypes");
    return {};
  }
}

}  // namespace game
