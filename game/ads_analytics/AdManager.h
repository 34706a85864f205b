#pragma once
#include <functional>
#include <memory>
#include <string>

#include "engine/core/Names.h"
#include "game/ads_analytics/AdvertLogicType.h"
#include "game/ads_analytics/OnlineAdvertLogicData.h"
#include "game/ads_analytics/OnlineVideoData.h"
#include "game/core/Singleton.h"
#include "game/daily_rewards/LuckyDrawAdType.h"

namespace game {

class UIMissionViewOfferPage;
class LassoData;

// When an advertisement may fill the screen, and when one may lie in a panel.
NAMED_ENUM(InterstitialTrigger, None, AirshipUnlocked, EndGame, GameToZoo, GameRetry)
NAMED_ENUM(NativeAdTrigger, MissionUI, GamePause, GameRetry, GameEnd)

// Every advertisement that the game shows.
class AdManager : public Singleton<AdManager> {
  COMPONENT(AdManager, Singleton<AdManager>)
 public:
  void InitInterstitial(bool tutorialComplete);
  void SetTutorialCompleteTime();  // the first interstitials keep their distance from it
  bool IsReady() const;            // a rewarded video can be shown
  bool IsVideoAdReady() const;
  // For rooms that pay their own reward: one call once it is over, or could not be shown.
  void ShowVideoAd(std::function<void()> finishCall, std::function<void()> failCall);
  void ShowAd_LuckyDraw(LuckyDrawAdType luckyDrawAdType);
  void ShowAd_Revive();
  void ShowAd_LassoGetTryTimes(std::shared_ptr<LassoData> lasso);
  void ShowAd_NewMission();
  void ShowAd_ReplaceMission(int slotIdx);
  void ShowAd_EndRunDoubleCoins(UIMissionViewOfferPage* page);
  void InitDoubleCoinBar();                            // a run has ended
  void ShowAd_DoublePassengers();  // pays by CruiseSequence_DoublePassengers
  bool IsVideoFunctionEnable(AdvertLogicType type) const;  // the publisher offers it
  // Offers shown since more than the usual multiple was given. Both save.
  void ClearNoPlayTime(AdvertLogicType type);
  void AddNoPlayTime(AdvertLogicType type);
  void UpdateBusinessText(const std::string& text);    // on the video button of a cruise
  // ---- babies come sooner for a video
  int GetReduceBreedingTime() const;  // seconds that one takes off
  void ShowAd_CutdownBreedingTime(int breedingIndex);
  void ShowAd_CutdownEndGameBreedTime(int breedingIndex);  // or the baby is born at once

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
