#include "game/platform/KaltoNxoAds.h"

#include "engine/core/Log.h"
#include "engine/scene/World.h"
#include "game/platform/AndroidCaller.h"
#include "game/platform/KaltoAdSettings.h"
#include "game/platform/KaltoNxoAdsSDK.h"
#include "game/platform/NotchUtils.h"
#include "game/platform/SettingsAsset.h"

namespace game {

static AndroidCaller& Java() { return KaltoNxoAdvertForAndroid; }
static std::string AdsObject() {
  const auto& sdk = KaltoNxoAdsSDK::Instance();
  return sdk ? sdk->name() : KaltoNxoAdsSDK::kObjectName;
}

void KaltoNxoAds::InitializeSdk() {
  if (const auto& sdk = KaltoNxoAdsSDK::Instance(); sdk && sdk->initialized)
    return Log::Warning(
        "[Kalto Ads] The SDK has been initialized, please do not initialize the SDK repeatedly.");
  const auto* made = World::Create(KaltoNxoAdsSDK::kObjectName)->Add<KaltoNxoAdsSDK>();
  if (KaltoNxoAdsSDK::Instance().get() != made)
    return Log::Error("There is already a {}: please remove the extra copy from the scene",
                      made->type().name);
  const auto settings = LoadSettingsAsset<KaltoAdSettings>("KaltoAds/KaltoAdSettings");
  if (!settings)
    return Log::Error(
        "[Kalto Ads] The SDK has not been initialized yet. The KaltoAdSettings is missing.");
  Log::Info("[Kalto Ads] The SDK has been initialized");
  InitWithAppKey(settings->androidSettings.AppKey);
  KaltoNxoAdsSDK::Instance()->initialized = true;
}

bool KaltoNxoAds::IsInitialized() {
  const auto& sdk = KaltoNxoAdsSDK::Instance();
  if (sdk && sdk->initialized) return true;
  Log::Error("[Kalto Ads] The SDK has not been initialized yet. Please initialize the SDK first.");
  return false;
}

void KaltoNxoAds::InitWithAppKey(const std::string& appKey) {
  if (Java().available()) Java().Call("initSDK", NotchUtils::GetCurrentActivity(), appKey);
}
void KaltoNxoAds::SetLogEnable(bool enable) { Java().Call("setLogEnable", enable); }
void KaltoNxoAds::SetUserConsent(bool consent) { Java().Call("setUserConsent", consent); }
void KaltoNxoAds::SetTagForUnderAgeOfConsent(bool underAgeOfConsent) {
  Java().Call("setTagForUnderAgeOfConsent", underAgeOfConsent);
}
void KaltoNxoAds::SetDoNotSell(bool doNotSell) { Java().Call("setDoNotSell", doNotSell); }

void KaltoNxoAds::Show(const char* method, const std::string& placementId) {
  if (!IsInitialized()) return;
  if (placementId.empty())
    Java().Call(method, AdsObject(), KaltoNxoAdsSDK::SdkMethodName);
  else
    Java().Call(method, AdsObject(), KaltoNxoAdsSDK::SdkMethodName, placementId);
}

bool KaltoNxoAds::VideoIsReady() { return IsInitialized() && Java().Call<bool>("videoIsReady"); }
void KaltoNxoAds::ShowVideo(const std::string& placementId) { Show("showVideo", placementId); }
bool KaltoNxoAds::InterstitialIsReady() {
  return IsInitialized() && Java().Call<bool>("interstitialIsReady");
}
void KaltoNxoAds::ShowInterstitial(const std::string& placementId) {
  Show("showInterstitial", placementId);
}
bool KaltoNxoAds::BannerIsReady() { return IsInitialized() && Java().Call<bool>("bannerIsReady"); }
void KaltoNxoAds::ShowBanner(const std::string& placementId) { Show("showBanner", placementId); }
void KaltoNxoAds::HideBanner() {
  if (IsInitialized()) Java().Call("hideBanner");
}
void KaltoNxoAds::RemoveBanner() {
  if (IsInitialized()) Java().Call("removeBanner");
}
void KaltoNxoAds::SetBannerAlign(int align) {
  if (IsInitialized()) Java().Call("setBannerAlign", align);
}
bool KaltoNxoAds::RewardGameIsEnable() {
  return IsInitialized() && Java().Call<bool>("isRewardGameEnable");
}
void KaltoNxoAds::ShowRewardGame() { Show("showRewardGame", ""); }

bool KaltoNxoAds::NativeIsReady() { return Java().Call<bool>("nativeIsReady"); }
void KaltoNxoAds::ShowNativeAd(float px, float py, float pw, float ph) {
  Java().Call("showNativeAd", AdsObject(), px, py, pw, ph, KaltoNxoAdsSDK::SdkMethodName);
}
void KaltoNxoAds::RemoveNativeAd() { Java().Call("removeNativeAd"); }

}  // namespace game
