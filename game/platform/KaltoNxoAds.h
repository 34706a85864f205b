#pragma once
#include "game/platform/KaltoNxoConstants.h"  // AdEvent

namespace game {

// The publisher's advertisements.
struct KaltoNxoAds {
  static bool VideoIsReady();  // one that pays
  static void ShowVideo();
  static bool InterstitialIsReady();
  static void ShowInterstitial();
  static bool NativeIsReady();
  static void ShowNativeAd(float px, float py, float pw, float ph);  // pixels from the upper left
  static void RemoveNativeAd();
};

}  // namespace game
