/*
 * Passes the game's questions about the phone, the shop and the community on to native methods,
 * which are called by name through the Android callers. Objects cross over as JSON text. Online
 * values come from the analytics caller and sharing has a caller of its own; the rest share one.
 * The functions at the end let OnlineParameter read the same online values.
 */
#include "game/platform/KaltoNxoUtils.h"

#include <cmath>
#include <nlohmann/json.hpp>

#include "engine/core/Clock.h"
#include "game/core/online/OnlineParameter.h"
#include "game/platform/AndroidCaller.h"
#include "game/platform/KaltoNxoSDK.h"
#include "game/platform/KaltoNxoShareInfo.h"

namespace game {
namespace {
// Only a shorter name for the shared caller; as a reference, it makes no second one.
AndroidCaller& utils = KaltoNxoUtilsForAndroid;
}

// The default is used in two ways: it is returned at once when the analytics caller is not
// available, and otherwise it is sent along with the key.
std::string KaltoNxoUtils::StringParams(const std::string& key, const std::string& defaultValue) {
  AndroidCaller& online = KaltoNxoAnalyticsForAndroid;
  if (!online.available()) return defaultValue;
  return online.Call<std::string>("getStringParams", key, defaultValue);
}
bool KaltoNxoUtils::BoolParams(const std::string& key, bool defaultValue) {
  AndroidCaller& online = KaltoNxoAnalyticsForAndroid;
  return online.available() ? online.Call<bool>("getBoolParams", key, defaultValue) : defaultValue;
}
// Has no default and does not ask first whether its caller is available, unlike StringParams.
std::string KaltoNxoUtils::getConfigParameter(const std::string& key) {
  return utils.Call<std::string>("getConfigParameter", key);
}

std::string KaltoNxoUtils::GetPublishChannelCode() {
  return utils.Call<std::string>("getPublishChannelCode");
}
std::string KaltoNxoUtils::getVersionName() { return utils.Call<std::string>("getVersion"); }
std::string KaltoNxoUtils::getDeviceId() { return utils.Call<std::string>("getDeviceId"); }
std::string KaltoNxoUtils::getTalkingDataDeviceId() {
  return utils.Call<std::string>("getTalkingDataDeviceId");
}
std::string KaltoNxoUtils::getCountryCode() { return utils.Call<std::string>("getCountryCode"); }
std::string KaltoNxoUtils::getSIM() { return utils.Call<std::string>("getSIM"); }
std::string KaltoNxoUtils::getPolicyLink() { return utils.Call<std::string>("getPolicyLink"); }
std::string KaltoNxoUtils::getTermsLink() { return utils.Call<std::string>("getTermsLink"); }

void KaltoNxoUtils::ShowAlert(const std::string& title, const std::string& message,
                              const std::string& positiveButton, const std::string& negativeButton,
                              const std::string& neutralButton, const Component* obj,
                              const std::string& callbackMethod) {
  // The answer needs both a component and a method name. If either is missing, both are left
  // blank, so half a pair is not sent, and the alert is still requested.
  const bool answered = obj && !callbackMethod.empty();
  utils.Call("showAlert", title, message, positiveButton, negativeButton, neutralButton,
             answered ? obj->name() : "", answered ? callbackMethod : "");
}

// Does nothing unless there is a component, still with its object, and a method to take the
// answer. ShowAlert, by contrast, also asks when nobody listens.
void KaltoNxoUtils::exit(const Component* obj, const std::string& callbackMethod) {
  if (obj && obj->object() && !callbackMethod.empty())
    utils.Call("exit", obj->name(), callbackMethod);
}

void KaltoNxoUtils::ShowMoreGame() { utils.Call("moreGame"); }
bool KaltoNxoUtils::SwitchMoreGame() { return utils.Call<bool>("hasMoreGame"); }
void KaltoNxoUtils::OpenCommunity() { utils.Call("openCommunity"); }
void KaltoNxoUtils::OpenBBS() { utils.Call("openBBS"); }
bool KaltoNxoUtils::HasCommunity() { return utils.Call<bool>("hasCommunity"); }
void KaltoNxoUtils::openReviewPage(const std::string& url) { utils.Call("openReviewPage", url); }
// If extra is left out, it is a JSON null and is sent as the text null.
void KaltoNxoUtils::openWebPage(const std::string& url, const Json& extra) {
  utils.Call("openWebPage", url, extra.dump());
}

void KaltoNxoUtils::SaveToNativeRuntime(const std::string& key, const Json& valuepairs) {
  utils.Call("saveToNativeRuntime", key, valuepairs.dump());
}
// Gives back plain text. SaveToNativeRuntime writes its values as JSON, so the reader has to parse
// them again.
std::string KaltoNxoUtils::GetNativeRuntime(const std::string& key) {
  return utils.Call<std::string>("getNativeRuntime", key);
}

// The result comes back through KaltoNxoSDKCallBackResult as type 4001. No component is created
// here, so there has to be one to hear it.
void KaltoNxoUtils::Share(const KaltoNxoShareInfo& param) {
  KaltoNxoShareForAndroid.Call("share", KaltoNxoSDK::SdkObjectName(), KaltoNxoSDK::SdkMethodName,
                               param.toJson());
}

// With the default rounding mode, 1,500,000 microseconds are 1.5 seconds and give 2, and 2,500,000
// also give 2. The conversion to double loses nothing up to 2^53 microseconds, about 285 years
// after 1970.
int64_t KaltoNxoUtils::GetTimeStamp(bool inSeconds) {
  // Rounds halves to the even neighbour, as the publisher's servers do.
  return std::llrint(static_cast<double>(Clock::UtcMicros()) / (inSeconds ? 1e6 : 1e3));
}

// ---- where OnlineParameter has its values from

std::string OnlineParameter::StringParams(const std::string& key, const std::string& defaultValue) {
  // The class name is needed: a bare StringParams would call this same method again without end.
  return KaltoNxoUtils::StringParams(key, defaultValue);
}
bool OnlineParameter::BoolParams(const std::string& key, bool defaultValue) {
  return KaltoNxoUtils::BoolParams(key, defaultValue);
}

}  // namespace game
