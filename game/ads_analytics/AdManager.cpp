#include "game/ads_analytics/AdManager.h"

#include "engine/core/Log.h"
#include "game/screens/UIControllerManager.h"

namespace game {

FIELDS(AdManager)
HANDLERS(AdManager, ShowAd_DoublePassengers)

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

bool AdManager::IsReady() const {
  engine::NotBuilt("AdManager::IsReady");
  return {};
}
bool AdManager::IsVideoAdReady() const {
  NotBuilt("AdManager::IsVideoAdReady");
  return false;
}
void AdManager::ShowVideoAd(std::function<void()>, std::function<void()>) {
  NotBuilt("AdManager::ShowVideoAd");
}
void AdManager::ShowAd_LuckyDraw(LuckyDrawAdType) { NotBuilt("AdManager::ShowAd_LuckyDraw"); }
void AdManager::ShowAd_Revive() { engine::NotBuilt("AdManager::ShowAd_Revive"); }
void AdManager::ShowAd_DoublePassengers() { NotBuilt("AdManager::ShowAd_DoublePassengers"); }
bool AdManager::IsVideoFunctionEnable(AdvertLogicType) const {
  NotBuilt("AdManager::IsVideoFunctionEnable");
  return false;
}
void AdManager::ClearNoPlayTime(AdvertLogicType) { NotBuilt("AdManager::ClearNoPlayTime"); }
bool AdManager::DisplayDoubleCoinBar(const std::string&) {
  engine::NotBuilt("AdManager::DisplayDoubleCoinBar");
  return {};
}
void AdManager::DoubleCallBack(const std::string&) {
  engine::NotBuilt("AdManager::DoubleCallBack");
}
bool AdManager::IsCanAddMultiple(AdvertLogicType) const {
  engine::NotBuilt("AdManager::IsCanAddMultiple");
  return {};
}
std::string AdManager::GetColorText(AdvertLogicType, int) const {
  engine::NotBuilt("AdManager::GetColorText");
  return {};
}

void AdManager::InitInterstitial(bool) { NotBuilt("AdManager::InitInterstitial"); }
void AdManager::SetTutorialCompleteTime() { NotBuilt("AdManager::SetTutorialCompleteTime"); }

int AdManager::GetReduceBreedingTime() const {
  NotBuilt("AdManager::GetReduceBreedingTime");
  return 7200;
}
void AdManager::ShowAd_CutdownBreedingTime(int) {
  NotBuilt("AdManager::ShowAd_CutdownBreedingTime");
}
void AdManager::ShowAd_CutdownEndGameBreedTime(int) {
  NotBuilt("AdManager::ShowAd_CutdownEndGameBreedTime");
}
void AdManager::UpdateBusinessText(const std::string&) {
  engine::NotBuilt("AdManager::UpdateBusinessText");
}

void AdManager::ShowAd_NewMission() { engine::NotBuilt("AdManager::ShowAd_NewMission"); }
void AdManager::ShowAd_ReplaceMission(int) { engine::NotBuilt("AdManager::ShowAd_ReplaceMission"); }
void AdManager::ShowAd_EndRunDoubleCoins(UIMissionViewOfferPage*) {
  engine::NotBuilt("AdManager::ShowAd_EndRunDoubleCoins");
}
void AdManager::InitDoubleCoinBar() { engine::NotBuilt("AdManager::InitDoubleCoinBar"); }
void AdManager::AddNoPlayTime(AdvertLogicType) { engine::NotBuilt("AdManager::AddNoPlayTime"); }
void AdManager::ShowAd_LassoGetTryTimes(std::shared_ptr<LassoData>) {
  NotBuilt("AdManager::ShowAd_LassoGetTryTimes");
}

}  // namespace game
