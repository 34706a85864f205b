#include "game/platform/KaltoNxoAds.h"

#include "engine/core/Log.h"

namespace game {

bool KaltoNxoAds::VideoIsReady() {
  engine::NotBuilt("KaltoNxoAds::VideoIsReady");
  return false;
}
void KaltoNxoAds::ShowVideo() { engine::NotBuilt("KaltoNxoAds::ShowVideo"); }
bool KaltoNxoAds::InterstitialIsReady() {
  engine::NotBuilt("KaltoNxoAds::InterstitialIsReady");
  return false;
}
void KaltoNxoAds::ShowInterstitial() { engine::NotBuilt("KaltoNxoAds::ShowInterstitial"); }
bool KaltoNxoAds::NativeIsReady() {
  engine::NotBuilt("KaltoNxoAds::NativeIsReady");
  return false;
}
void KaltoNxoAds::ShowNativeAd(float, float, float, float) {
  engine::NotBuilt("KaltoNxoAds::ShowNativeAd");
}
void KaltoNxoAds::RemoveNativeAd() { engine::NotBuilt("KaltoNxoAds::RemoveNativeAd"); }

}  // namespace game
