#include "game/platform/anti_addiction/KaltoNxoAntiAddiction.h"

#include <nlohmann/json.hpp>

#include "engine/core/Log.h"
#include "engine/core/Numbers.h"
#include "game/platform/AndroidCaller.h"
#include "game/platform/NotchUtils.h"
#include "game/platform/SettingsAsset.h"
#include "game/platform/anti_addiction/KaltoNxoAntiDelegate.h"

namespace game {

// The game's account at the service: KaltoNxoSettings below assets/. Never log its key or region.
struct KaltoNxoSettings {
  bool isEnableLog = false, isEnableDebugMode = false;
  std::string appKey, regionCode;
};
RECORD(KaltoNxoSettings, isEnableLog, isEnableDebugMode, appKey, regionCode)

namespace {

AndroidCaller service("com.kalto.anti.bridge.open.OrvelKaltoAntiAddiction");

template <class... A>
void LogCall(fmt::format_string<A...> text, A&&... values) {
  Log::Info("Call KaltoNxoAntiAddictionAndroid -> {}",
            fmt::format(text, std::forward<A>(values)...));
}

// What 0.29 yuan times a hundred gives in binary is no whole cent.
double ConvertYuanToCent(double yuan) {
  return Parse<double>(fmt::format("{:.15g}", yuan * 100)).value_or(0);
}

std::string Receipt(const std::string& productId, ProductTypeEnum productType, double price,
                    const std::string& currency, const std::string& orderId) {
  return WriteJson({{"itemCode", productId},
                    {"itemType", static_cast<int>(productType)},
                    {"currency", currency},
                    {"money", price},
                    {"orderId", orderId}});
}

}  // namespace

void KaltoNxoAntiAddiction::Init(InitDelegate initCallBack,
                                 TimeLimitNotifyDelegate timeLimitNotifyCallBack,
                                 PlayerDisconnectionDelegate playerDisconnectionCallback) {
  KaltoNxoAntiDelegate& answers = KaltoNxoAntiDelegate::Instance();
  answers.initDelegate = std::move(initCallBack);
  answers.timeLimitNotifyDelegate = std::move(timeLimitNotifyCallBack);
  answers.playerDisconnectionDelegate = std::move(playerDisconnectionCallback);
  Init();
}

void KaltoNxoAntiAddiction::Init() {
  KaltoNxoAntiDelegate& answers = KaltoNxoAntiDelegate::Instance();
  if (std::exchange(answers.initialized, true))
    return Log::Warning(
        "{} The SDK has been initialized, please do not initialize the SDK repeatedly.",
        "[Kalto-AntiAddiction-SDK]");
  const auto settings =
      LoadSettingsAsset<KaltoNxoSettings>("KaltoNxoSettings").value_or(KaltoNxoSettings());
  Json extra = Json::object();
  if (settings.isEnableLog) extra["isEnableLog"] = true;
  if (settings.isEnableDebugMode) extra["isEnableDebugMode"] = true;
  LogCall("Init : appKey = ***, extra = {}, regionCode = ***", extra.dump());
  if (!service.available()) return;
  const phone::JavaClass* activity = NotchUtils::GetCurrentActivity();
  if (!activity) return Log::Warning("currentActivity is null");
  service.Call("OrvelInit", activity, settings.appKey, extra.dump(), settings.regionCode,
               answers.SdkObjectName(), KaltoNxoAntiDelegate::SdkMethodName);
}

void KaltoNxoAntiAddiction::VerifyCertificationInfo(const std::string& accountId,
                                                    VerifyCertificationDelegate callback) {
  KaltoNxoAntiDelegate& answers = KaltoNxoAntiDelegate::Instance();
  answers.certificationDelegate = std::move(callback);
  LogCall("VerifyCertificationInfo : accountId = {}", accountId);
  service.Call("OrvelVerifyCertificationInfo", accountId, answers.SdkObjectName(),
               KaltoNxoAntiDelegate::SdkMethodName);
}

void KaltoNxoAntiAddiction::Online(BehaviorResultDelegate callback) {
  KaltoNxoAntiDelegate& answers = KaltoNxoAntiDelegate::Instance();
  answers.behaviorResultDelegate = std::move(callback);
  LogCall("Online()");
  service.Call("OrvelOnline", answers.SdkObjectName(), KaltoNxoAntiDelegate::SdkMethodName);
}

void KaltoNxoAntiAddiction::Offline(BehaviorResultDelegate callback) {
  KaltoNxoAntiDelegate& answers = KaltoNxoAntiDelegate::Instance();
  answers.behaviorResultDelegate = std::move(callback);
  LogCall("Offline()");
  service.Call("OrvelOffline", answers.SdkObjectName(), KaltoNxoAntiDelegate::SdkMethodName);
}

void KaltoNxoAntiAddiction::VerifyPurchase(double priceCent, const std::string& currency,
                                           VerifyPurchaseDelegate callback) {
  LogCall("VerifyPurchase : price = {}, currency = {}", priceCent, currency);
  service.Call("OrvelVerifyPurchase", priceCent, currency,
               KaltoNxoAntiDelegate::ForPurchase(std::move(callback)).SdkObjectName(),
               KaltoNxoAntiDelegate::SdkMethodName);
}

void KaltoNxoAntiAddiction::VerifyPurchaseYuan(double priceYuan, const std::string& currency,
                                               VerifyPurchaseDelegate callback) {
  const double priceCent = ConvertYuanToCent(priceYuan);
  LogCall("VerifyPurchaseYuan : priceYuan = {}, priceCent = {}, currency = {}", priceYuan,
          priceCent, currency);
  VerifyPurchase(priceCent, currency, std::move(callback));
}

void KaltoNxoAntiAddiction::ReportProductReceiptYuan(const std::string& productId,
                                                     ProductTypeEnum productType, double priceYuan,
                                                     const std::string& currency,
                                                     const std::string& orderId) {
  const std::string receipt =
      Receipt(productId, productType, ConvertYuanToCent(priceYuan), currency, orderId);
  LogCall("ReportProductReceipt : productReceipt = {}", receipt);
  service.Call("OrvelReportProductReceipt", receipt);
}

bool KaltoNxoAntiAddiction::IsGuestUser() {
  LogCall("IsGuestUser");
  return service.Call<bool>("OrvelIsGuestUser");
}

}  // namespace game
