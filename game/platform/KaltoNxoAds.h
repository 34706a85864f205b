#pragma once
#include <string>

#include "game/platform/KaltoNxoAdsConstants.h"

namespace game {

// The publisher's advertisements. What becomes of one that is shown, the receivers of
// KaltoNxoAdsSDK are told: first that it is on the screen, then how it was left.
class KaltoNxoAds {
 public:
  static void InitializeSdk();  // once; before, nothing can be shown
  static void InitWithAppKey(const std::string& appKey);
  static void SetLogEnable(bool enable);
  static void SetUserConsent(bool consent);
  static void SetTagForUnderAgeOfConsent(bool underAgeOfConsent);
  static void SetDoNotSell(bool doNotSell);

  static bool VideoIsReady();  // one that pays
  static void ShowVideo(const std::string& placementId = "");
  static bool InterstitialIsReady();  // one that fills the screen between two parts of the game
  static void ShowInterstitial(const std::string& placementId = "");
  static bool BannerIsReady();
  static void ShowBanner(const std::string& placementId = "");
  static void HideBanner();
  static void RemoveBanner();
  static void SetBannerAlign(int align);                     // BannerAdAlign
  static void SetBannerOffset(float /*x*/, float /*y*/) {}   // only other phones move
  static void SetBannerScale(float /*sx*/, float /*sy*/) {}  // or stretch one
  static bool RewardGameIsEnable();
  static void ShowRewardGame();
  // One that lies in the game's own screens: pixels from the upper left.
  static bool NativeIsReady();
  static void ShowNativeAd(float px, float py, float pw, float ph);
  static void RemoveNativeAd();
  static void ShowSplash() {}  // only other phones begin with one
  static void ShowSplashWithPlacement(const std::string& /*placement_id*/) {}

 private:
  static bool IsInitialized();  // else an error
  static void Show(const char* method, const std::string& placementId);
};

}  // namespace game
