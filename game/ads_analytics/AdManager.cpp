#include "game/ads_analytics/AdManager.h"

#include <utility>

#include "engine/app/Device.h"
#include "engine/core/Clock.h"
#include "engine/core/Log.h"
#include "engine/ui/UiEvents.h"
#include "game/ads_analytics/NativeAdview.h"
#include "game/ads_analytics/Report.h"
#include "game/core/Auto.h"
#include "game/core/KaltoLocalization.h"
#include "game/core/save/Cloud.h"
#include "game/core/sound/AudioGlobal.h"
#include "game/daily_rewards/DailyGiftManager.h"
#include "game/platform/KaltoNxoAds.h"
#include "game/platform/KaltoSDKManager.h"
#include "game/screens/UIControllerManager.h"
#include "game/zoo/ZooManager.h"

namespace game {

FIELDS(AdManager)
HANDLERS(AdManager, ShowAd_DoublePassengers)

void AdManager::OnCreate() {
  adVideoOnlineData.Init();
  videoRewardData.Init();
  videoData.Init();
  interstitialData.Init();
  advertLogicData.Init();
  onlineNativeAdData.Init();
}
void AdManager::OnStart() {
  adVideoUICtr.Init();
  DailyGiftManager::Initialization();
}

bool AdManager::IsReady() const {
  return KaltoLocalization::IsChinaChannel() || (IsVideoAdReady() && KaltoSDKManager::HasNetwork());
}
bool AdManager::IsVideoAdReady() const { return KaltoNxoAds::VideoIsReady(); }
bool AdManager::IsNativeAdReady() const { return KaltoNxoAds::NativeIsReady(); }

// ---- the present run

void AdManager::OnGameBegin() { videoData.reviveAdButtonActive = videoData.reviveAdPlayed = false; }
void AdManager::SetEachRunMoney(int value) {
  eachRunMoney = value;
  if (value > 0) UIControllerManager::Instance()->UpdateCurrentGetCoinText(value);
}

// ---- how much videos multiply

bool AdManager::IsCanAddMultiple(AdvertLogicType type) const {
  return videoRewardData.IsCanAddMultiples(type);
}
int AdManager::GetAddMultiples(AdvertLogicType type) const {
  return videoRewardData.GetAddMultiples(type);
}
void AdManager::AddNoPlayTime(AdvertLogicType type) {
  videoRewardData.AddNoPlayTime(type);
  Cloud::Provider().Storage.Save();
}
void AdManager::ClearNoPlayTime(AdvertLogicType type) {
  videoRewardData.ClearNoPlayTime(type);
  Cloud::Provider().Storage.Save();
}
std::string AdManager::GetColorText(AdvertLogicType type, int times) const {
  return "<color=" + videoRewardData.GetTextColor(type) + ">" + std::to_string(times) + "</color>";
}
bool AdManager::IsVideoFunctionEnable(AdvertLogicType type) const {
  return adVideoOnlineData.IsEnable(type);
}
int AdManager::GetReduceBreedingTime() const { return adVideoOnlineData.GetReduceBreedingTime(); }

// ---- the bar for videos after a run, and the button of a cruise

bool AdManager::DisplayDoubleCoinBar(const std::string& text) {
  return adVideoUICtr.DisplayDoubleCoinBar(text);
}
bool AdManager::DisplayDoublePresentBar(const std::string& msg, SpriteRef buttonIcon,
                                        SpriteRef presentIcon,
                                        std::function<void(UIMissionViewOfferPage*)> action) {
  return adVideoUICtr.DisplayDoublePresentBar(msg, std::move(buttonIcon), std::move(presentIcon),
                                              std::move(action));
}
void AdManager::InitDoubleCoinBar() { adVideoUICtr.InitDoubleCoinBar(); }
void AdManager::DoubleCallBack(const std::string& text) { adVideoUICtr.DoubleCallBack(text); }
void AdManager::UpdateBusinessText(const std::string& text) {
  adVideoUICtr.UpdateBusinessText(text);
}

// ---- full-screen advertisements

static bool HasZoo() { return ZooManager::Instance()->AnimalCountTotal() >= 2; }

void AdManager::ShowAdInterstitial(InterstitialTrigger trigger) {
  if (!interstitialData.enable || !HasZoo()) return;
  if (trigger == InterstitialTrigger::EndGame) ++interstitialData.currentGameCount;
  if (advertLogicData.IsEnableType(AdvertLogicType::video_inter_interval) &&
      !advertLogicData.CheckVideoInterInterval())
    return;
  const bool isMoment = interstitialData.IsTriggerInterstital(trigger);
  if (trigger == InterstitialTrigger::GameToZoo || trigger == InterstitialTrigger::GameRetry)
    OnGameBegin();
  if (!isMoment) return;
  if (Device::platform() != Platform::Other && !KaltoNxoAds::InterstitialIsReady()) return;
  if (!interstitialData.InterstitialIsAvailable()) return;

  isDisplayInterstitial = true;
  OnlineInterstitialData::StartIntervalTime();
  Report("pauseAdvertRequested");
  StopRoutine(interstitialSilence_);
  interstitialSilence_ = StartRoutine(GiveUpOnSilence(
      [this] { adInterstitialDelegateCtr.IniterstitialCallback(AdEvent::AdEventShowFail); }));
  KaltoNxoAds::ShowInterstitial();
  AudioGlobal::StartAdvert();
}
Routine AdManager::GiveUpOnSilence(std::function<void()> giveUp) {
  constexpr float kPatience = 10;  // seconds
  for (float silence = 0; silence < kPatience; co_await NextFrame())
    if (!UiEvents::IsCovered()) silence += Clock::unscaledDt();  // no film plays
  Log::Warning("The advertisements do not answer");
  giveUp();
}
void AdManager::IniterstitialCallback(AdEvent adEvent) {
  if (adEvent != AdEvent::AdEventShowSuccess) StopRoutine(interstitialSilence_);
  adInterstitialDelegateCtr.IniterstitialCallback(adEvent);
}
void AdManager::InitInterstitial(bool tutorialComplete) {
  interstitialData.InitInterstitial(tutorialComplete);
}
void AdManager::SetIniterstitialPayment() { interstitialData.SetIniterstitialPayment(); }
void AdManager::PlayStartEventTimer() { interstitialData.PlayStartEventTimer(); }
void AdManager::SetTutorialCompleteTime() { OnlineInterstitialData::SetTutorialCompleteTime(); }

// ---- advertisements in panels

void AdManager::ShowNativeAdvert(NativeAdTrigger adTrigger) {
  if (onlineNativeAdData.enable() && HasZoo() && onlineNativeAdData.IsTriggerNativeAd(adTrigger) &&
      onlineNativeAdData.NativeAdIsAvailable() && IsNativeAdReady())
    ShowNativeAdvert(nativeAdController.ViewFor(adTrigger));
}
void AdManager::ShowNativeAdvert(NativeAdview* view) {
  if (!view) return;
  isDisplayNativeAd = false;
  view->ShowAdView();
  nativeAdview = view;
  StartRoutine(RequestNativeAd(view));
}
Routine AdManager::RequestNativeAd(Ref<NativeAdview> view) {
  co_await Auto::WaitUnscaledTime(0.3f);                         // until its panel stands still
  if (!view || !view->object()->activeInHierarchy()) co_return;  // the player has gone on
  const Rect frame = view->GetFrameRect();
  view->UpdateDebugRectInfo(frame);
  OnlineNativeAdData::StartkNativeAdIntervalTime();
  KaltoNxoAds::ShowNativeAd(frame.x, frame.y, frame.width, frame.height);
}
void AdManager::RemoveNativeAd() { KaltoNxoAds::RemoveNativeAd(); }
void AdManager::OnNativeAdHidden(const NativeAdview& view) {
  if (nativeAdview.get() == &view) RemoveNativeAd();
}

void AdManager::NativeAdCallback(AdEvent adEvent) {
  if (adEvent == AdEvent::AdEventClose) {
    const bool wasShown = std::exchange(isDisplayNativeAd, false);
    if (const auto view = std::exchange(nativeAdview, nullptr)) view->NativeAdCallBack(wasShown);
  } else if (adEvent == AdEvent::AdEventShowSuccess) {
    isDisplayNativeAd = true;
    Report("nativeAdvertResult", "display");
  } else if (adEvent == AdEvent::AdEventShowFail) {
    Report("nativeAdvertResult", "failed");
  }
}

}  // namespace game
