#include "game/ads_analytics/AdManager.h"

#include "engine/core/Log.h"
#include "game/screens/UIControllerManager.h"

namespace game {

FIELDS(AdManager)

void AdManager::ShowAdInterstitial(InterstitialTrigger) {
  NotBuilt("AdManager::ShowAdInterstitial");
}
void AdManager::ShowNativeAdvert(NativeAdTrigger) { NotBuilt("AdManager::ShowNativeAdvert"); }
void AdManager::RemoveNativeAd() { NotBuilt("AdManager::RemoveNativeAd"); }
void AdManager::PlayStartEventTimer() { NotBuilt("AdManager::PlayStartEventTimer"); }

void AdManager::SetEachRunMoney(int value) {
  eachRunMoney = value;
  if (value > 0) UIControllerManager::Instance()->UpdateCurrentGetCoinText(value);
}

}  // namespace game
