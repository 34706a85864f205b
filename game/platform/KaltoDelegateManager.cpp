#include "game/platform/KaltoDelegateManager.h"

#include "engine/core/Log.h"
#include "engine/scene/World.h"
#include "game/ads_analytics/ABTestManager.h"
#include "game/ads_analytics/AdManager.h"
#include "game/core/KaltoLocalization.h"
#include "game/core/economy/EconomyManager.h"
#include "game/platform/AndroidCaller.h"
#include "game/platform/KaltoConstants.h"
#include "game/platform/KaltoNxoAccount.h"
#include "game/platform/KaltoNxoAds.h"
#include "game/platform/KaltoNxoAdsSDK.h"
#include "game/platform/KaltoNxoInitConfig.h"
#include "game/platform/KaltoNxoSDK.h"
#include "game/platform/LoginManager.h"
#include "game/platform/ShareManager.h"

namespace game {

FIELDS(KaltoDelegateManager)

void KaltoDelegateManager::Begin() {
  if (hasBegun_) return;
  hasBegun_ = true;
  SetDelegates();
  const KaltoConstants& account = KaltoConstants::Get();
  if (KaltoLocalization::IsChinaChannel())
    InitSdkAndStartGame(account.KALTO_APP_KEY_CHINA, account.REGION_CODE_CHINA);
  else
    AskForConsent(account.KALTO_APP_KEY_GOOGLE, account.REGION_CODE_GOOEL);
}

// What was not asked, because nobody is there to ask it, has not been agreed to.
void KaltoDelegateManager::AskForConsent(const std::string& appKey, const std::string& regionCode) {
  if (!KaltoNxoUtilsForAndroid.available()) return InitSdkAndStartGame(appKey, regionCode);
  KaltoNxoSDK::ShowUserPrivateInfoUI(appKey,
                                     [self = Ref<KaltoDelegateManager>(this), appKey, regionCode](
                                         bool isConsent, bool isChild, int /*userAge*/) {
                                       if (!self || self->isInit) return;
                                       KaltoNxoSDK::SetTagForUnderAgeOfConsent(isChild);
                                       KaltoNxoSDK::SetUserConsent(isConsent);
                                       KaltoNxoAds::SetTagForUnderAgeOfConsent(isChild);
                                       KaltoNxoAds::SetUserConsent(isConsent);
                                       self->InitSdkAndStartGame(appKey, regionCode);
                                     });
}

void KaltoDelegateManager::InitSdkAndStartGame(const std::string& appKey,
                                               const std::string& regionCode) {
  KaltoNxoInitConfig config{.AppKey = appKey, .RegionCode = regionCode};
  config.GameType = GameType::OFFLINE;
  config.GACustomDimensions01 = EconomyManager::GetABTestGroupList();
  config.GACustomDimensions02 = ABTestManager::GetABTestGroupList();
  KaltoNxoSDK::InitWithConfig(&config);
  KaltoNxoAds::InitializeSdk();
  isWhitePackage = !AndroidCaller("com.kalto.android.sdk.orvel.OrvelKaltoSDK", false).available();
  if (isWhitePackage) Log::Info("PA White Package");
  isInit = true;
}

// ---- answers

static void TellAdverts(const char* receiver, AdEvent event, void (AdManager::*callback)(AdEvent)) {
  AdManager* manager = World::FindFirst<AdManager>();
  if (!manager) return Log::Info("AdManager.Instance==null");
  Log::Info("kaltosdk------{}--adEvent:-----{}", receiver, ToString(event));
  (manager->*callback)(event);
}

// The shop's and the cloud's answers go to PaymentManager and iCloudManager, which set their own.
void KaltoDelegateManager::SetDelegates() const {
  KaltoNxoAdsSDK::_rewardVideoDelegate = [](AdEvent event, const std::string&) {
    TellAdverts("RewardVideoDelegate", event, &AdManager::RewardVideoCallback);
  };
  KaltoNxoAdsSDK::_interstitialAdDelegate = [](AdEvent event, const std::string&) {
    TellAdverts("InterstitialAdDelegate", event, &AdManager::IniterstitialCallback);
  };
  KaltoNxoAdsSDK::_nativeAdDelegate = [](AdEvent event) {
    TellAdverts("NativeAdDelegate", event, &AdManager::NativeAdCallback);
  };
  KaltoNxoAccount::SetLoginDelegate([](AccountEvent resultCode, const KaltoNxoUser* user) {
    Log::Info("kaltosdk------LoginDelegate--resultCode:-----{}", ToString(resultCode));
    LoginManager::Instance()->LoginCallback(resultCode, user);
  });
  KaltoNxoAccount::SetLogoutDelegate([](AccountEvent resultCode) {
    Log::Info("kaltosdk------LogoutDelegate--resultCode:-----{}", ToString(resultCode));
    LoginManager::Instance()->LogoutCallback(resultCode);
  });
  KaltoNxoSDK::setShareDelegate([](bool result, int shareType) {
    Log::Info("kaltosdk------ShareDelegate--result:-----{}", result ? "True" : "False");
    ShareManager::Instance()->ShareCallback(result, shareType);
  });
}

}  // namespace game
