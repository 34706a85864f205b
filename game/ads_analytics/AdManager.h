#pragma once
#include "engine/core/Names.h"
#include "game/ads_analytics/OnlineVideoData.h"
#include "game/core/Singleton.h"

namespace game {

// When an advertisement may fill the screen, and when one may lie in a panel.
NAMED_ENUM(InterstitialTrigger, None, AirshipUnlocked, EndGame, GameToZoo, GameRetry)
NAMED_ENUM(NativeAdTrigger, MissionUI, GamePause, GameRetry, GameEnd)

// Every advertisement that the game shows.
class AdManager : public Singleton<AdManager> {
  COMPONENT(AdManager, Singleton<AdManager>)
 public:
  OnlineVideoData videoData;
  void ShowAdInterstitial(InterstitialTrigger trigger);
  void ShowNativeAdvert(NativeAdTrigger trigger);
  void RemoveNativeAd();
  void PlayStartEventTimer();                        // from now on interstitials may come
  int EachRunMoney() const { return eachRunMoney; }  // coins of the present run
  void SetEachRunMoney(int value);

 private:
  int eachRunMoney = 0;
};

}  // namespace game
