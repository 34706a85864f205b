#include "game/ads_analytics/OnlineInterstitialData.h"

#include <nlohmann/json.hpp>

#include "engine/app/Device.h"
#include "engine/app/SettingsStore.h"
#include "game/ads_analytics/ABTestManager.h"
#include "game/ads_analytics/AdManager.h"
#include "game/core/DateTime.h"
#include "game/core/EventTimer.h"
#include "game/core/KaltoLocalization.h"
#include "game/core/economy/EconomyManager.h"
#include "game/core/online/OnlineDataBase.h"
#include "game/core/online/OnlineParameter.h"
#include "game/core/save/Cloud.h"
#include "game/live_events/SpecialBossManager.h"
#include "game/offers/EpicAniamlManager.h"
#include "game/store/SubscribeManager.h"

namespace game {

namespace {
constexpr const char* kSinceStart = "interstitial_start_time";
constexpr const char* kSinceFirstRun = "interstitial_play_start_time";
constexpr const char* kSinceLast = "interstitial_interval_time";
constexpr const char* kLessonsDone = "interstitial_tutorial_Complete";  // a day, as "20240229"
constexpr const char* kDayFormat = "yyyyMMdd";
constexpr int kFirstRuns = 15, kFirstSeconds = 300;  // in which a new player meets none

std::string Today() { return EventTimer::GetCurrentTimeDateLocal().Format(kDayFormat); }
bool HavePassed(const char* timer, int seconds) {
  return EventTimer::TimeSinceEvent(timer) >= seconds;
}
}  // namespace

void OnlineInterstitialData::Init() {
  const Json block = OnlineDataBase::Parse(OnlineParameter::GetInterstitialData());
  const auto on = [&](const char* key) {
    return block.is_object() && block.contains(key) && block[key] == "on";
  };
  enable = on("enable");
  airshipUnlockedEnable = on("airship_unlocked_enable");
  endGameEnable = on("end_game_enable");
  gameToZooEnable = on("game_to_zoo_enable");
  gameRetry = on("game_retry_enable");
}

void OnlineInterstitialData::InitInterstitial(bool tutorialComplete) {
  newPlayerRule = !tutorialComplete;
  EventTimer::StartEventTimer(kSinceStart);
}
void OnlineInterstitialData::PlayStartEventTimer() {
  if (!isFirstPlay) return;
  isFirstPlay = false;
  EventTimer::StartEventTimer(kSinceFirstRun);
}
void OnlineInterstitialData::SetTutorialCompleteTime() {
  SettingsStore::SetString(kLessonsDone, Today());
}
void OnlineInterstitialData::SetIniterstitialPayment() {
  if (EpicAniamlManager::Instance()->IsEnable()) return;  // there, two pets keep them away
  intersisitalPayment = 1;
  Cloud::Provider().Storage.Save();
}
void OnlineInterstitialData::StartIntervalTime() { EventTimer::StartEventTimer(kSinceLast); }

// ---- the moment

bool OnlineInterstitialData::IsTriggerInterstital(InterstitialTrigger trigger) const {
  const OnlineVideoData& run = AdManager::Instance()->videoData;
  const bool china = KaltoLocalization::IsChinaChannel();
  switch (trigger) {
    case InterstitialTrigger::AirshipUnlocked:
      return airshipUnlockedEnable;
    case InterstitialTrigger::EndGame:
      return china && endGameEnable;
    case InterstitialTrigger::GameToZoo:
      return !china && gameToZooEnable && run.reviveAdButtonActive && !run.reviveAdPlayed;
    case InterstitialTrigger::GameRetry:
      return !china && gameRetry && !run.reviveAdPlayed &&
             !SpecialBossManager::Instance()->bossMissionActivated();
    default:
      return false;
  }
}

// ---- the player

bool OnlineInterstitialData::InterstitialIsAvailable() const {
  constexpr int kPause = 120;  // seconds
  const auto pets = EpicAniamlManager::Instance();
  const auto wallet = EconomyManager::Instance();
  if (KaltoLocalization::IsChinaChannel()) return pets->IsPlayInterstitial() && IsAvailable();
  if (intersisitalPayment == 1) return false;
  if (pets->IsEnable()) return pets->IsPlayInterstitial();
  if (EpicAniamlManager::IsHasAnyAnimal()) return false;  // also restored, without a payment here
  if (SubscribeManager::Instance()->HasActiveSubscribe() || wallet->IsPurchasedCashCow() ||
      wallet->IsPurchasedMissionMule() || wallet->IsPurchasedReviveBird() ||
      wallet->IsPurchasedLuckyLamb())
    return false;
  if (AdManager::Instance()->advertLogicData.IsEnableType(AdvertLogicType::new_user))
    return IsAvailable();
  if (Device::platform() == Platform::Ios) return GetABTestValue();
  return (!newPlayerRule || IsBeyondBeginning(kFirstRuns, kFirstSeconds)) &&
         HavePassed(kSinceFirstRun, kPause) && HavePassed(kSinceLast, kPause);
}

bool OnlineInterstitialData::IsBeyondBeginning(int runs, int seconds) const {
  return currentGameCount >= runs && HavePassed(kSinceStart, seconds);
}
bool OnlineInterstitialData::IsAvailable() const {
  const OnlineAdvertLogicData& rules = AdManager::Instance()->advertLogicData;
  return !newPlayerRule ||
         IsBeyondBeginning(rules.GetFirstIntValue(AdvertLogicType::new_user, kFirstRuns),
                           rules.GetSecondIntValue(AdvertLogicType::new_user, kFirstSeconds));
}

// What is tried on the five groups of players.
bool OnlineInterstitialData::GetABTestValue() const {
  using Test = ABTestManager;
  const auto test = Test::Instance();
  if (!test->IsSupportType(Test::FunLabelType::INTERSTITIAL)) return false;
  const struct {
    Test::ABGroupID group;
    int played, pause;  // seconds
  } groups[] = {{Test::GroupA, 60, 60},
                {Test::GroupB, 60, 60},
                {Test::GroupC, 120, 60},
                {Test::GroupD, 120, 120}};
  for (const auto& rule : groups) {
    if (!test->IsGroup(rule.group)) continue;
    const bool known = rule.group == Test::GroupA
                           ? !newPlayerRule && !CheckInCurrDay()
                           : !newPlayerRule || IsBeyondBeginning(kFirstRuns, kFirstSeconds);
    return known && HavePassed(kSinceFirstRun, rule.played) && HavePassed(kSinceLast, rule.pause);
  }
  return false;
}

bool OnlineInterstitialData::CheckInCurrDay() {
  if (!DateTime::Parse(SettingsStore::GetString(kLessonsDone), kDayFormat))
    SetTutorialCompleteTime();
  return SettingsStore::GetString(kLessonsDone) == Today();
}

}  // namespace game
