#include "game/ads_analytics/AdVideoDelegateController.h"

#include <utility>

#include "engine/core/Localisation.h"
#include "engine/core/Log.h"
#include "game/ads_analytics/AdManager.h"
#include "game/ads_analytics/AfAnalyticConstants.h"
#include "game/ads_analytics/CustomAnalyticUtils.h"
#include "game/ads_analytics/Report.h"
#include "game/ads_analytics/SwrveAdvertConstants.h"
#include "game/ads_analytics/SwrveAllUserConstants.h"
#include "game/ads_analytics/SwrveAnniversaryConstants.h"
#include "game/ads_analytics/SwrveCustomUserProperty.h"
#include "game/ads_analytics/SwrveGuestConstants.h"
#include "game/ads_analytics/SwrveLuckyDrawConstants.h"
#include "game/ads_analytics/SwrveSpecialEventConstants.h"
#include "game/ads_analytics/SwrveSpringfestivalConstants.h"
#include "game/ads_analytics/SwrveUserProperty.h"
#include "game/ads_analytics/VideoWords.h"
#include "game/core/EventTimer.h"
#include "game/core/KaltoEventManager.h"
#include "game/core/sound/AudioGlobal.h"
#include "game/events/SpecialEventManager.h"
#include "game/platform/AntiAddictionManager.h"
#include "game/platform/KaltoNxoUtils.h"
#include "game/platform/PushMessageManager.h"
#include "game/progression/npsManager.h"
#include "game/screens/UIController.h"

namespace game {

static bool IsWatched(AdEvent event) { return event == AdEvent::AdEventFinish; }

// How often a player has done something with a video.
static void CountForPlayer(const char* property) {
  SwrveCustomUserProperty::AddUserPropertyValueByKey(property, 1, PersistenceType::Highest);
}

void ReportAdvertSeen(const char* what) {
  CustomAnalyticUtils::SetCurrentAdCount(CustomAnalyticUtils::currentAdCount() + 1);
  const int seen = CustomAnalyticUtils::currentAdCount();
  Report(seen < AfAnalyticConstants::AD_MAX_COUNT ? "advertsSeen" : "manyAdvertsSeen", seen);
  Report("advertSeen", SwrveAllUserConstants::EVENT_ALL_USER_AD, what);
  if (AntiAddictionManager::Instance()->IsGuestDuration())
    Report("advertSeen", SwrveGuestConstants::EVENT_DEMO, what);
}

// ---- any video

void AdVideoDelegateController::Expect(AdEventDelegate callback, AdFinishedDelegate finished) {
  adEventCallback = std::move(callback);
  adFinishedCallback = std::move(finished);
}

void AdVideoDelegateController::RewardVideoCallback(AdEvent adEvent) {
  KaltoEventManager::Instance()->PostNotify(KaltoEventKey::REFRESH_VIDEO_AD_STATE);
  const bool isEnd =
      adEvent == AdEvent::AdEventClose || IsWatched(adEvent) || adEvent == AdEvent::AdEventShowFail;
  if (!isEnd || !adEventCallback) return;
  // Taken first: the place may go on to another video at once, which must not be paid for this one.
  const AdEventDelegate tell = std::exchange(adEventCallback, nullptr);
  const AdFinishedDelegate pay = std::exchange(adFinishedCallback, nullptr);
  tell(adEvent);

  if (adEvent == AdEvent::AdEventClose) return ShowAdWarrningAlert(AdWarrningType::NotFinish);
  if (!IsWatched(adEvent)) {
    Report("videoFailed");
    return ShowAdWarrningAlert(AdWarrningType::Error);
  }
  Report("videoWatched");
  CountForPlayer(SwrveUserProperty::ALL_VIDEO_WATCH);
  ReportAdvertSeen(SwrveAllUserConstants::PV_VIDEO_SUCCESS);
  using Words = SwrveAdvertConstants;
  if (npsManager::IsActive())
    Report("advertImpression", Words::EVENT_VIDEO_IMPRESSION, Words::PK_VIDEO_IMPRESSION);
  else
    Report("advertImpression", Words::EVENT_OLD_VIDEO_IMPRESSION, Words::PK_OLD_VIDEO_IMPRESSION);
  if (pay) pay();
}

void AdVideoDelegateController::GiveUp() {
  KaltoEventManager::Instance()->PostNotify(KaltoEventKey::REFRESH_VIDEO_AD_STATE);
  const AdEventDelegate tell = adEventCallback;
  if (!adFinishedCallback) adEventCallback = nullptr;
  if (tell) tell(AdEvent::AdEventShowFail);
}

void AdVideoDelegateController::ShowAdWarrningAlert(AdWarrningType type) {
  const char* keys[] = {"AdWarrningMessageWindowMsgNotReady", "AdWarrningMessageWindowMsgError",
                        "AdWarrningMessageWindowMsgNotFinish"};
  KaltoNxoUtils::ShowAlert("", Localisation::Term(keys[static_cast<int>(type)]),
                           Localisation::Term("AdWarrningMessageWindowMsgConfirm"));
}

void AdVideoDelegateController::ShowAdComplete(AdEvent adEvent,
                                               const std::function<void()>& failedCallBack) {
  Log::Info("[Ads] A feature's own video: {}", ToString(adEvent));
  AudioGlobal::StopAdvert();
  if (adEvent == AdEvent::AdEventShowFail && failedCallBack) failedCallBack();
}

// ---- the places

// Each begins with this: the game is heard again.
static void BackFromVideo(const char* place, AdEvent event) {
  Log::Info("[Ads] Video for {}: {}", place, ToString(event));
  AudioGlobal::StopAdvert();
}

void AdVideoDelegateController::HandleAdEvents_DoublePassengers(AdEvent adEvent) {
  BackFromVideo("more visitors", adEvent);
  ReportVideoResult(Videos::kMoreVisitors, adEvent);
  if (!IsWatched(adEvent)) return;
  CountForPlayer(SwrveUserProperty::VISIT_DOUBLE_VIDEO_WATCH);
  if (AdManager::Instance()->IsCanAddMultiple(AdvertLogicType::open_business))
    Report("videoAtPlace", SwrveAdsConstants::TREPLE_GATE, SwrveAdsConstants::SUCCESS);
}

void AdVideoDelegateController::HandleAdEvents_RefreshMission(AdEvent adEvent) {
  BackFromVideo("a mission after the run", adEvent);
  if (IsWatched(adEvent)) {
    EventTimer::StartEventTimer("ADForMission");
    PushMessageManager::Instance()->RemovePushMessage(PushMessageManager::MessagePush_UnlockTask);
  }
  ReportVideoResult(Videos::kNewMission, adEvent);
}

void AdVideoDelegateController::HandleAdEvents_NewMission(AdEvent adEvent) {
  BackFromVideo("a mission", adEvent);
  ReportVideoResult(Videos::kNewMission, adEvent);
  if (!IsWatched(adEvent)) return;
  CountForPlayer(SwrveUserProperty::REFRESH_MISSION_VIDEO_WATCH);
  PushMessageManager::Instance()->RemovePushMessage(PushMessageManager::MessagePush_UnlockTask);
}

void AdVideoDelegateController::HandleAdEvents_ReplaceMission(AdEvent adEvent) {
  BackFromVideo("another mission", adEvent);
  ReportVideoResult(Videos::kOtherMission, adEvent);
}

void AdVideoDelegateController::HandleAdEvents_Revive(AdEvent adEvent) {
  BackFromVideo("a revive", adEvent);
  constexpr float kUiDelay = 0.3f;
  ReportVideoResult(Videos::kRevive, adEvent);
  if (IsWatched(adEvent)) CountForPlayer(SwrveUserProperty::REVIVE_VIDEO_WATCH);
  AdManager::Instance()->StartRoutine(
      UIController::Instance()->OfferReviveCoroutine(kUiDelay, true));
}

void AdVideoDelegateController::HandleAdEvents_EndRunDoubleCoins(AdEvent adEvent) {
  BackFromVideo("the run's coins", adEvent);
  ReportVideoResult(Videos::DoubleCoins(), adEvent);
  if (!IsWatched(adEvent)) return;
  AdManager::Instance()->ClearNoPlayTime(AdvertLogicType::double_coins);
  CountForPlayer(SwrveUserProperty::DOUBLE_COIN_VIDEO_WATCH);
}

void AdVideoDelegateController::HandleAdEvents_EndRunDoublePresents(AdEvent adEvent) {
  BackFromVideo("the season's presents", adEvent);
}

void AdVideoDelegateController::HandleAdEvents_EndRunDoubleBossPresents(AdEvent adEvent) {
  BackFromVideo("the boss's presents", adEvent);
  if (!IsWatched(adEvent)) return;
  Report("bossPresentsDoubled");
  Report("videoAtPlace", SwrveAdsConstants::DOUBLE_LANTERN, SwrveAdsConstants::SUCCESS);
}

void AdVideoDelegateController::HandleAdEvents_LuckyDraw(LuckyDrawAdType type, AdEvent adEvent) {
  BackFromVideo("the wheel of prizes", adEvent);
  if (!IsWatched(adEvent)) return;
  if (type == LuckyDrawAdType::ObtainVideo) {
    Report("wheelTurnedForVideo", SwrveLuckyDrawConstants::VIDEO_GACHA);
    Report("wheelVideoWatched");
  } else if (type == LuckyDrawAdType::RetrieveVideo) {
    Report("wheelTurnedForVideo", SwrveLuckyDrawConstants::RE_GACHA);
  }
  Report("wheelTurned");
}

void AdVideoDelegateController::HandleAdEvents_SpecialEventMission(const std::string& mission,
                                                                   AdEvent adEvent) {
  BackFromVideo("a mission of the season", adEvent);
  if (!IsWatched(adEvent)) return;
  const std::string type = ToString(SpecialEventManager::Instance()->GetCurrentEventType());
  const struct {
    const char *type, *event, *key;
  } seasons[] = {{"Christmas", SwrveSpecialEventConstants::EVENT_CHRISTMAS,
                  SwrveSpecialEventConstants::PK_CHRISTMAS_VIDEO_SUCCESS},
                 {"CNY", SwrveSpringfestivalConstants::EVENT_CNY,
                  SwrveSpringfestivalConstants::PK_CNY_VIDEO_SUCCESS},
                 {"Anniversary", SwrveAnniversaryConstants::EVENT_ANNIVERSARY,
                  SwrveAnniversaryConstants::PK_ANNIVERSARY_VIDEO_SUCCESS}};
  for (const auto& season : seasons)
    if (type.find(season.type) != std::string::npos)
      Report("seasonVideoWatched", season.event, season.key, mission);
}

void AdVideoDelegateController::HandleAdEvents_CutdownBreedingTime(AdEvent adEvent) {
  BackFromVideo("a baby", adEvent);
  if (IsWatched(adEvent))
    Report("videoAtPlace", SwrveAdsConstants::HATCH, SwrveAdsConstants::SUCCESS);
}
void AdVideoDelegateController::HandleAdEvents_CutdownEndGameBreedTime(AdEvent adEvent) {
  HandleAdEvents_CutdownBreedingTime(adEvent);
}

void AdVideoDelegateController::HandleAdEvents_LassoGetTryTimes(AdEvent adEvent) {
  BackFromVideo("tries with a lasso", adEvent);
}

}  // namespace game
