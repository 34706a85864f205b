#pragma once
#include <string>

#include "engine/core/Names.h"
#include "game/ads_analytics/AdvertLogicType.h"
#include "game/ads_analytics/OnlineAdvertLogicData.h"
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
  void InitInterstitial(bool tutorialComplete);
  bool IsReady() const;  // a rewarded video can be shown
  void ShowAd_Revive();
  void ShowAd_DoublePassengers();  // pays by CruiseSequence_DoublePassengers
  bool IsVideoFunctionEnable(AdvertLogicType type) const;  // the publisher offers it
  // Offers shown since more than the usual multiple was given. Both save.
  void ClearNoPlayTime(AdvertLogicType type);
  void AddNoPlayTime(AdvertLogicType type);
  void UpdateBusinessText(const std::string& text);    // on the video button of a cruise
  bool DisplayDoubleCoinBar(const std::string& text);  // true: it shows the offer itself
  void DoubleCallBack(const std::string& text);
  bool IsCanAddMultiple(AdvertLogicType type) const;
  std::string GetColorText(AdvertLogicType type, int times) const;
  OnlineAdvertLogicData advertLogicData;
  bool isDisplayInterstitial = false;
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
