/*
 * Joins the game to the publisher's native SDK in both directions. Calls go out through the
 * Android callers; answers come back as JSON text to one component, whose object and method names
 * are sent along with the question. Its handler parses the text, offers it to the payment, account
 * and minor-protection receivers, and then tells the receiver kept here for that type.
 * Initialisation happens once and creates the component first, so that answers have somewhere to
 * arrive.
 */
#include "game/platform/KaltoNxoSDK.h"

#include <nlohmann/json.hpp>

#include "engine/core/Log.h"
#include "engine/core/Secrets.h"
#include "engine/scene/World.h"
#include "game/platform/AndroidCaller.h"
#include "game/platform/KaltoNxoAccountDelegate.h"
#include "game/platform/KaltoNxoConstants.h"
#include "game/platform/KaltoNxoImpubicProtectDelegate.h"
#include "game/platform/KaltoNxoInitConfig.h"
#include "game/platform/KaltoNxoPaymentDelegate.h"
#include "game/platform/SdkAnswer.h"

namespace game {

FIELDS(KaltoNxoSDK)
HANDLERS(KaltoNxoSDK, KaltoNxoSDKCallBackResult)

namespace {
// Names the object when it is created, and stands in for its name in SdkObjectName while there is
// no instance, so both uses have to stay the same.
constexpr const char* kObjectName = "KaltoNxoSDK";
Ref<KaltoNxoSDK> instance;
// The receivers lie outside the component, so they can be set before it exists.
KaltoNxoSDK::ShareDelegate share;
KaltoNxoSDK::GameCenterLoginStatusDelegate gameCenterLoginStatus;
KaltoNxoSDK::iCloudGetValueDelegate iCloudGetValue;
KaltoNxoSDK::UserPrivateInfoUIDelegate userPrivateInfo;
KaltoNxoSDK::QueryUserAgreementAndPrivacyInfoDelegate agreementAndPrivacy;
}  // namespace

const Ref<KaltoNxoSDK>& KaltoNxoSDK::Instance() { return instance; }

// The instance is set by OnCreate, not here. BeginInit uses it right after this call, so OnCreate
// has to have run by the time Add returns.
void KaltoNxoSDK::InstantiateSdkPrefab() {
  if (!instance) World::Create(kObjectName)->Add<KaltoNxoSDK>();
}

// The first component becomes the instance. A second one leaves it in place and logs an error.
void KaltoNxoSDK::OnCreate() {
  World::KeepAcrossScenes(object());
  if (instance)
    Log::Error("There is already a {}: please remove the extra copy from the scene", type().name);
  else
    instance = this;
}

// The flag is set before either Init method reaches the native SDK, so whichever of the two is
// called first decides, and a later call to the other sends nothing.
bool KaltoNxoSDK::BeginInit() {
  if (instance && instance->initialized_) {
    Log::Warning(
        "[Kalto Sdk] The SDK has been initialized, please do not initialize the SDK repeatedly.");
    return false;
  }
  InstantiateSdkPrefab();
  instance->initialized_ = true;
  return true;
}

void KaltoNxoSDK::InitWithAppKey(const std::string& AppKey) {
  if (BeginInit()) KaltoNxoInitForAndroid.Call("initSDK", AppKey);
}

void KaltoNxoSDK::InitWithConfig(const KaltoNxoInitConfig* initConfig) {
  if (!BeginInit()) return;
  if (initConfig)
    KaltoNxoInitForAndroid.Call("initWithConfig", initConfig->toJson());
  else
    Log::Error("没有设置sdk初始化参数！");
}

void KaltoNxoSDK::SetUserConsent(bool consent) {
  KaltoNxoInitForAndroid.Call("setUserConsent", consent);
}
void KaltoNxoSDK::SetTagForUnderAgeOfConsent(bool underAgeOfConsent) {
  KaltoNxoInitForAndroid.Call("setTagForUnderAgeOfConsent", underAgeOfConsent);
}
void KaltoNxoSDK::SetDoNotSell(bool doNotSell) {
  KaltoNxoInitForAndroid.Call("setDoNotSell", doNotSell);
}
void KaltoNxoSDK::SetLogEnabled(bool debug) { KaltoNxoInitForAndroid.Call("setDebug", debug); }
void KaltoNxoSDK::SetLocalLanguage(const std::string& language) {
  KaltoNxoUtilsForAndroid.Call("setLocalLanguage", language);
}

void KaltoNxoSDK::ShowUserPrivateInfoUI(const std::string& appkey,
                                        UserPrivateInfoUIDelegate receiver) {
  // The dialog needs no earlier Init call: the component is made here if it is missing. It stays
  // uninitialised, so an Init method can still follow.
  InstantiateSdkPrefab();
  // The receiver is in place before the call goes out, so even an answer that comes at once finds
  // it.
  userPrivateInfo = std::move(receiver);
  KaltoNxoUtilsForAndroid.Call("showUserPrivateInfoUI", SdkObjectName(), SdkMethodName, appkey);
}

// Creates no component, unlike ShowUserPrivateInfoUI, so there has to be one by the time the
// answer comes.
void KaltoNxoSDK::QueryUserAgreementAndPrivacyInfo(
    QueryUserAgreementAndPrivacyInfoDelegate receiver) {
  agreementAndPrivacy = std::move(receiver);
  KaltoNxoUtilsForAndroid.Call("queryUserAgreementHasUpdate", SdkObjectName(), SdkMethodName);
}

void KaltoNxoSDK::setShareDelegate(ShareDelegate receiver) { share = std::move(receiver); }
void KaltoNxoSDK::setGameCenterLoginStatusDelegate(GameCenterLoginStatusDelegate receiver) {
  gameCenterLoginStatus = std::move(receiver);
}
void KaltoNxoSDK::setiCloudGetValueDelegate(iCloudGetValueDelegate receiver) {
  iCloudGetValue = std::move(receiver);
}

std::string KaltoNxoSDK::SdkObjectName() { return instance ? instance->name() : kObjectName; }

// Both log lines go through WithoutSecrets, because an answer can carry a login's thirdpartyToken.
void KaltoNxoSDK::KaltoNxoSDKCallBackResult(const std::string& result) {
  Log::Info("{}KaltoNxoSDKCallBackResult-->result:{}\n", KaltoNxoConstants::LOG_TAG,
            WithoutSecrets(result));
  const Json object = SdkAnswer::Parse(result);
  const SdkAnswer answer(object);
  const int resulType = answer.Int("resulType"), code = answer.Int("code");
  const std::string error = answer.Text("error");
  if (object.is_object())
    Log::Info("{}flag:{}, resultCode:{}, errorMsg:{}", KaltoNxoConstants::LOG_TAG, resulType, code,
              WithoutSecrets(error));

  // These three get the answer whatever its type. Payment's types, 2001 to 2014, match none of the
  // cases below, so a purchase ends at the default.
  KaltoNxoPaymentDelegate::Callback(resulType, code, object);
  KaltoNxoAccountDelegate::Callback(resulType, code, object);
  KaltoNxoImpubicProtectDelegate::Callback(resulType, code, error, object);

  const bool success = code == KaltoNxoConstants::RUSULT_CODE_SUCCESS;
  switch (resulType) {
    // For example, type 4001 with the success code tells the share receiver true and the snsType
    // of the answer.
    case KaltoNxoSDK_ResulType_Share:
      Tell(share, success, answer.RequiredInt("snsType"));
      break;
    case KaltoNxoSDK_ResulType_GameCenterLoginStatus:
      Tell(gameCenterLoginStatus, success);
      break;
    case KaltoNxoSDK_ResulType_iCloudGetValue:
      // This receiver gets the code itself instead of a success flag, and has to compare it on its
      // own.
      Tell(iCloudGetValue, code, answer.Text("saveName"), answer.Text("saveValue"));
      break;
    case KaltoNxoSDK_ResulType_UserPrivateInfo:
      Tell(userPrivateInfo, answer.Bool("accept"), answer.Bool("isChild"), answer.Int("age"));
      break;
    case KaltoNxoSDK_ResulType_QueryPrivacyInfo: {
      // Without data the receiver is not called at all, so whoever asked must not wait for an
      // answer.
      if (!answer.Has("data")) break;
      const SdkAnswer data = answer.Object("data");
      Tell(agreementAndPrivacy, data.Bool("is_update"), data.Int("child_age_limit"),
           data.Text("url_terms"), data.Text("url_privacy"));
      break;
    }
    default:
      break;
  }
}

}  // namespace game
