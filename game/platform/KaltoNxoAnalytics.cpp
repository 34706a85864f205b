/*
 * Forwards what happens in the game to the Java side of the publisher's analytics. Each method
 * makes one call through the shared Android caller, naming the Java method as text and passing its
 * arguments in the order given here. JSON values first go through TextOrNull, and the two getters
 * bring a text back. Nothing is stored on this side, so the registered properties have to be asked
 * for again each time.
 */
#include "game/platform/KaltoNxoAnalytics.h"

#include <nlohmann/json.hpp>

#include "game/platform/AndroidCaller.h"
#include "game/platform/KaltoNxoDMPPay.h"

namespace game {
namespace {

// A reference, so that calls go through the one shared caller and not through a copy.
AndroidCaller& analytics = KaltoNxoAnalyticsForAndroid;

// Java gets either a real null or the value written as JSON text. An empty object is not null, so
// it still goes out as text.
phone::JavaValue TextOrNull(const Json& value) {
  if (value.is_null()) return nullptr;
  return WriteJson(value);
}

}  // namespace

void KaltoNxoAnalytics::customEvent(const std::string& eventId, const Json& value) {
  // The three custom events differ in the Java method they name. The id and the value are prepared
  // in the same way.
  analytics.Call("customEvent", eventId, TextOrNull(value));
}
void KaltoNxoAnalytics::customEventAppsflyer(const std::string& eventId, const Json& value) {
  analytics.Call("customEventAppsflyer", eventId, TextOrNull(value));
}
void KaltoNxoAnalytics::customEventSwrve(const std::string& eventId, const Json& value) {
  analytics.Call("customEventSwrve", eventId, TextOrNull(value));
}
void KaltoNxoAnalytics::UserUpdateSwrve(const Json& attributes) {
  // Attributes alone, with no event id. A null goes to Java as null here too.
  analytics.Call("userUpdateSwrve", TextOrNull(attributes));
}

void KaltoNxoAnalytics::onRechargeRequest(const KaltoNxoDMPPay& payInfo) {
  // Six values go out by position, so their order is part of the agreement with the Java method.
  // The product's name is not among them. The channel goes as its number: PayTypeAlipay as 2, for
  // example.
  analytics.Call("onRechargeRequest", payInfo.orderId, payInfo.productId, payInfo.productPrice,
                 payInfo.currencyType, payInfo.coin, static_cast<int>(payInfo.payChannel));
}
void KaltoNxoAnalytics::onRechargeSuccess(const std::string& orderId) {
  // Just the order id goes out, so it has to be the one given to onRechargeRequest for the two to
  // be matched.
  analytics.Call("onRechargeSuccess", orderId);
}
void KaltoNxoAnalytics::onRechargeFail(const std::string& orderId) {
  analytics.Call("onRechargeFail", orderId);
}
void KaltoNxoAnalytics::onPurchanseGamecoin(const std::string& productId, int number, double coin) {
  analytics.Call("onPurchanseGamecoin", productId, number, coin);
}
void KaltoNxoAnalytics::onUseItem(const std::string& productId, int number, double coin) {
  analytics.Call("onUseItem", productId, number, coin);
}
void KaltoNxoAnalytics::onGameReward(double coin, const std::string& reason, int trigger) {
  analytics.Call("onGameReward", coin, trigger, reason);  // the service wants the reason last
}
void KaltoNxoAnalytics::validateInAppPurchase_GooglePlay(const std::string& publicKey,
                                                         const std::string& signature,
                                                         const std::string& purchaseData,
                                                         const std::string& price,
                                                         const std::string& currency) {
  // The Java name has no "_GooglePlay" at its end. All five arguments are texts, so a swapped pair
  // would still compile.
  analytics.Call("validateInAppPurchase", publicKey, signature, purchaseData, price, currency);
}

void KaltoNxoAnalytics::missionBegin(const std::string& missionId) {
  // The Java method is named by this text exactly as spelled. Changing the spelling on this side
  // alone would name another method.
  analytics.Call("onMissionBegion", missionId);
}
void KaltoNxoAnalytics::missionCompleted(const std::string& missionId) {
  analytics.Call("onMissionCompleted", missionId);
}
void KaltoNxoAnalytics::missionFailed(const std::string& missionId, const std::string& cause) {
  analytics.Call("onMissionFailed", missionId, cause);
}
void KaltoNxoAnalytics::setPlayerLevel(int level) { analytics.Call("setPlayerLevel", level); }
void KaltoNxoAnalytics::onSetGACustomDimension01(const std::string& dimension01) {
  analytics.Call("onSetGACustomDimension01", dimension01);
}
void KaltoNxoAnalytics::onSetGACustomDimension02(const std::string& dimension02) {
  analytics.Call("onSetGACustomDimension02", dimension02);
}
void KaltoNxoAnalytics::onSetGACustomDimension03(const std::string& dimension03) {
  analytics.Call("onSetGACustomDimension03", dimension03);
}

void KaltoNxoAnalytics::onTrack(const std::string& eventName) {
  analytics.Call("onTrack", eventName);
}
void KaltoNxoAnalytics::onSubmitTrack(const std::string& eventName) {
  // Here the Java name has no "on" in front, unlike that of onTrack.
  analytics.Call("submitTrack", eventName);
}
void KaltoNxoAnalytics::onRegisterSuperProperty(const std::string& propertyName,
                                                int propertyValue) {
  // Each value type has its own Java method, and the C++ overload decides which: 3 goes to the int
  // one, 3.0f to the float one and 3.0 to the double one.
  analytics.Call("onRegisterSuperPropertyWithIntValue", propertyName, propertyValue);
}
void KaltoNxoAnalytics::onRegisterSuperProperty(const std::string& propertyName,
                                                float propertyValue) {
  analytics.Call("onRegisterSuperPropertyWithFloatValue", propertyName, propertyValue);
}
void KaltoNxoAnalytics::onRegisterSuperProperty(const std::string& propertyName,
                                                double propertyValue) {
  analytics.Call("onRegisterSuperPropertyWithDoubleValue", propertyName, propertyValue);
}
void KaltoNxoAnalytics::onRegisterSuperProperty(const std::string& propertyName,
                                                const std::string& propertyValue) {
  // The text form has the plain name without a type at its end. A string literal lands here as
  // well, since it converts to std::string and not to a number.
  analytics.Call("onRegisterSuperProperty", propertyName, propertyValue);
}
void KaltoNxoAnalytics::onUnregisterSuperProperty(const std::string& propertyName) {
  analytics.Call("onUnregisterSuperProperty", propertyName);
}
std::string KaltoNxoAnalytics::onGetSuperProperty(const std::string& propertyName) {
  // The answer comes back as text, whichever overload registered the property.
  return analytics.Call<std::string>("onGetSuperProperty", propertyName);
}
Json KaltoNxoAnalytics::onGetSuperProperties() {
  // The Java name ends in "Propertys", unlike the method's own name, and has to be kept so. The
  // answer is one JSON text holding the properties.
  const Json all = ParseJson(analytics.Call<std::string>("onGetSuperPropertys"));
  // Whatever is not an object, such as a list or a null, becomes a null Json, so callers need to
  // check for null alone before they look up a name.
  return all.is_object() ? all : Json();
}
void KaltoNxoAnalytics::onClearSuperProperties() { analytics.Call("onClearSuperProperties"); }

}  // namespace game
