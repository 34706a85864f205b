// The places where a video pays.
#include <algorithm>
#include <functional>
#include <memory>
#include <utility>

#include "engine/core/Log.h"
#include "game/ads_analytics/AdManager.h"
#include "game/ads_analytics/Report.h"
#include "game/ads_analytics/SwrveTutorialConstants.h"
#include "game/ads_analytics/SwrveTutorialNewConstants.h"
#include "game/ads_analytics/VideoWords.h"
#include "game/airships/CruiseIncome.h"
#include "game/airships/ZooAirshipBase.h"
#include "game/airships/ZooAirshipManager.h"
#include "game/core/Auto.h"
#include "game/core/EventTimer.h"
#include "game/core/KaltoEventManager.h"
#include "game/core/sound/AudioGlobal.h"
#include "game/customisation/LassoManager.h"
#include "game/daily_rewards/LuckyDrawManager.h"
#include "game/events/ChristmasMissionItemUI.h"
#include "game/events/SpecialEventBase.h"
#include "game/events/SpecialEventManager.h"
#include "game/events/SpecialEventMissionData.h"
#include "game/events/SpecialEvent_MissionCtr.h"
#include "game/live_events/SpecialBossManager.h"
#include "game/missions/MissionControllerBase.h"
#include "game/missions/MissionManager.h"
#include "game/missions/UIMissionViewOfferPage.h"
#include "game/platform/KaltoNxoAds.h"
#include "game/platform/KaltoSDKManager.h"
#include "game/screens/UIController.h"
#include "game/screens/UIControllerManager.h"
#include "game/store/AdToIAP_DoubleCoins.h"
#include "game/store/AdToIAP_RefreshMission.h"
#include "game/store/AdToIAP_ReplaceMission.h"
#include "game/store/AdToIAP_Ticket.h"
#include "game/zoo/BreedingManager.h"
#include "game/zoo/KaltoDataManager.h"
#include "game/zoo/ZooManager.h"

namespace game {

namespace {

constexpr const char* kMissionAdTimer = "missionAdTimer";

AdVideoDelegateController& Results() { return AdManager::Instance()->adVideoDelegateCtr; }

// The result handler of a place.
template <class Handler>
AdEventDelegate Told(Handler handler) {
  return [handler](AdEvent event) { (Results().*handler)(event); };
}

// A place's video until it comes or fails. Who taps again while the service is silent still waits
// for the same one.
struct CountedVideo {
  std::function<void()> count, forget;
  int taps = 0;  // that have no answer yet
  bool isCounted = true;
};

// The same where videos are counted. One that never comes costs none of the day's; one that comes
// after it was given up does.
template <class Handler>
AdEventDelegate Counted(std::weak_ptr<CountedVideo>& last, const std::function<void()>& count,
                        const std::function<void()>& forget, Handler handler) {
  std::shared_ptr<CountedVideo> video = last.lock();
  if (!video || video->taps == 0) {
    last = video = std::make_shared<CountedVideo>(CountedVideo{count, forget});
    count();
  }
  ++video->taps;
  return [video, handler](AdEvent event) {
    const bool comes = event != AdEvent::AdEventShowFail;
    video->taps = comes ? 0 : std::max(0, video->taps - 1);
    if (video->taps == 0 && std::exchange(video->isCounted, comes) != comes)
      (comes ? video->count : video->forget)();
    Told(handler)(event);
  };
}
template <class Bar, class Handler>
AdEventDelegate Counted(Handler handler) {
  static std::weak_ptr<CountedVideo> last;
  return Counted(
      last, [] { Bar::Instance()->SetVideoCount(); }, [] { Bar::Instance()->ForgetVideo(); },
      handler);
}
// Missions also wait between two. The wait begins at once, so that a second tap asks for nothing.
template <class Bar, class Handler>
AdEventDelegate CountedForMission(Handler handler) {
  static std::weak_ptr<CountedVideo> last;
  const auto count = [] {
    EventTimer::StartEventTimer(kMissionAdTimer);
    Bar::Instance()->SetVideoCount();
  };
  const auto forget = [waited = EventTimer::TimeSinceEvent(kMissionAdTimer)] {
    EventTimer::StartEventTimer(kMissionAdTimer, waited);
    Bar::Instance()->ForgetVideo();
  };
  return Counted(last, count, forget, handler);
}

void ShowVideoOf(AdEventDelegate result, AdFinishedDelegate pay) {
  AudioGlobal::StartAdvert();
  AdManager::Instance()->ShowAdVideo(std::move(result), std::move(pay));
}

// Else the player is told.
bool HasNetworkForVideo() {
  if (KaltoSDKManager::HasNetwork()) return true;
  KaltoEventManager::Instance()->PostNotify(KaltoEventKey::SHOW_NETWORK_ERROR_DIALOG);
  return false;
}

void HurryBaby(int breedingIndex, bool mayFinish) {
  const int less = AdManager::Instance()->GetReduceBreedingTime();
  const auto breeding = BreedingManager::Instance();
  BreedingItemData* baby = breeding->breedingData.GetBreedingItem(breedingIndex);
  if (!baby) return Log::Error("Invalid Breeding Item");
  if (mayFinish && less >= baby->GetBreedingTimeRemaining()) {
    breeding->FastForwardBreeding(breedingIndex, false, true);
    AudioGlobal::StartBreeding();
  } else {
    baby->ReduceTime(less + baby->GetBreedingPassTime());
  }
}

}  // namespace

// ---- any video

void AdManager::ShowAdVideo(AdEventDelegate adEventCallback,
                            AdFinishedDelegate adFinishedCallback) {
  OnlineAdvertLogicData::StartVideoInterInterval();
  adVideoDelegateCtr.Expect(std::move(adEventCallback), std::move(adFinishedCallback));
  Report("videoRequested");
  StopRoutine(silence_);
  silence_ = StartRoutine(GiveUpOnSilence());
  KaltoNxoAds::ShowVideo();
}
// Whoever waits for a video must get on when the service never says that it has begun.
Routine AdManager::GiveUpOnSilence() {
  do {
    co_await Auto::WaitUnscaledTime(kPatience);
    Log::Warning("The advertisements do not answer");
    adVideoDelegateCtr.GiveUp();
  } while (adVideoDelegateCtr.IsUnanswered());
}
void AdManager::RewardVideoCallback(AdEvent adEvent) {
  adVideoDelegateCtr.RewardVideoCallback(adEvent);
  StopRoutine(silence_);
  if (adVideoDelegateCtr.IsUnanswered()) silence_ = StartRoutine(GiveUpOnSilence());
}
void AdManager::ShowVideoAd(std::function<void()> finishCall, std::function<void()> failCall) {
  ShowVideoOf(
      [finishCall = std::move(finishCall), failCall = std::move(failCall)](AdEvent event) {
        AdVideoDelegateController::ShowAdComplete(event, finishCall, failCall);
      },
      nullptr);
}
void AdManager::ShowVedioAd(AdEventDelegate call) { ShowAdVideo(std::move(call), nullptr); }

// ---- the zoo

// Visitors for a cruise that is still to be paid. Who has opened the gates while the video ran was
// paid for the usual ones, and gets now what the others bring.
static void BringMoreVisitors(int cruise, const CruiseIncome& others) {
  if (ZooManager::Instance()->cruiseCount != cruise) {
    others.Earn();
    AdManager::Instance()->ClearNoPlayTime(AdvertLogicType::open_business);
  } else if (ZooAirshipBase* airship = ZooAirshipManager::Instance()->GetAirship()) {
    airship->CruiseSequence_DoublePassengers();
  }
}

void AdManager::ShowAd_DoublePassengers() {
  if (std::exchange(KaltoDataManager::Instance()->mFirstOpenGatesVideoAd, false))
    ReportLesson(SwrveTutorialConstants::STEP_WATCH_AD_DOUBLE_COINS,
                 SwrveTutorialNewConstants::STEP_WATCH_AD_DOUBLE_COINS);
  ReportVideoClick(Videos::kMoreVisitors);
  Report("videoClickAttributed", AdvertingAnalyticConstants::APPFLYER_VISIT_DOUBLE_REWARD_CLICK);
  const auto zoo = ZooManager::Instance();
  const int more = advertLogicData.GetOpenBusinessTimes() - 1;
  const int families = AdToIAP_Ticket::Instance()->FamiliesOnCruise(zoo->GetPassengerCount());
  const CruiseIncome others{more * families * zoo->GetTotalTicketCost(false), more};
  ShowVideoOf(Told(&AdVideoDelegateController::HandleAdEvents_DoublePassengers),
              [cruise = zoo->cruiseCount.Value(), others] { BringMoreVisitors(cruise, others); });
}

void AdManager::ShowAd_CutdownBreedingTime(int breedingIndex) {
  Report("videoAtPlace", SwrveAdsConstants::HATCH, SwrveAdsConstants::CLICK);
  ShowVideoOf(Told(&AdVideoDelegateController::HandleAdEvents_CutdownBreedingTime),
              [breedingIndex] { HurryBaby(breedingIndex, false); });
}
void AdManager::ShowAd_CutdownEndGameBreedTime(int breedingIndex) {
  Report("videoAtPlace", SwrveAdsConstants::HATCH, SwrveAdsConstants::CLICK);
  ShowVideoOf(Told(&AdVideoDelegateController::HandleAdEvents_CutdownEndGameBreedTime),
              [breedingIndex] { HurryBaby(breedingIndex, true); });
}

void AdManager::ShowAd_LassoGetTryTimes(std::shared_ptr<LassoData> data) {
  if (!HasNetworkForVideo() || !data) return;
  ShowVideoOf(Told(&AdVideoDelegateController::HandleAdEvents_LassoGetTryTimes), [data] {
    LassoManager::Instance()->SetVideoAfterState(*data);
    Report("lassoVideoWatched");
  });
}

void AdManager::ShowAd_LuckyDraw(LuckyDrawAdType luckyDrawAdType) {
  if (!HasNetworkForVideo()) return;
  ShowVideoOf([luckyDrawAdType](
                  AdEvent event) { Results().HandleAdEvents_LuckyDraw(luckyDrawAdType, event); },
              [luckyDrawAdType] {
                LuckyDrawManager::Instance()->SetLuckdrawResult(false, luckyDrawAdType);
              });
}

void AdManager::ShowAd_SpecialEventMission(ChristmasMissionItemUI* itemUI) {
  if (!HasNetworkForVideo()) return;
  const std::string mission = itemUI->missionData->dayID + "_" + itemUI->missionData->missionID;
  ShowVideoOf(
      [mission](AdEvent event) { Results().HandleAdEvents_SpecialEventMission(mission, event); },
      [row = Ref<ChristmasMissionItemUI>(itemUI), data = itemUI->missionData,
       missions = Ref<SpecialEvent_MissionCtr>(SpecialEventManager::Instance()->GetMissionCtr())] {
        if (row)
          row->AddReward();
        else if (missions)  // the player has turned the page
          data->AddReward();
      });
}

// ---- missions

static void ReportMissionClick() {
  ReportVideoClick(Videos::kNewMission);
  Report("videoClickAttributed", AdvertingAnalyticConstants::APPFLYER_MISSION_REWARD_CLICK);
}

void AdManager::ShowAd_RefreshMission() {
  ReportMissionClick();
  ShowVideoOf(Told(&AdVideoDelegateController::HandleAdEvents_RefreshMission),
              [] { UIController::Instance()->RefreshMission(); });
}
void AdManager::ShowAd_NewMission() {
  ReportMissionClick();
  ShowVideoOf(CountedForMission<AdToIAP_RefreshMission>(
                  &AdVideoDelegateController::HandleAdEvents_NewMission),
              [] {
                MissionManager::Instance()->AdSuccessNewMission(true);
                EventTimer::StartEventTimer("cdForNewMission");
              });
}
// -1: there is none.
static int MissionIn(int slot) {
  const MissionControllerBase* active = MissionManager::Instance()->GetActiveMissionController();
  const MissionProgress* mission = active ? active->GetMissionProgress(slot) : nullptr;
  return mission && mission->missionInstance ? mission->missionInstance->id : -1;
}

// Who has done the mission before a slow video ends keeps the one that has come in its place, and
// gets one more.
static void ReplaceMission(int slot, int mission) {
  const auto missions = MissionManager::Instance();
  if (MissionIn(slot) == mission)
    missions->AdSuccessReplaceMission(slot, true);
  else
    missions->AdSuccessNewMission(true);
}

void AdManager::ShowAd_ReplaceMission(int slot) {
  ReportVideoClick(Videos::kOtherMission);
  ShowVideoOf(CountedForMission<AdToIAP_ReplaceMission>(
                  &AdVideoDelegateController::HandleAdEvents_ReplaceMission),
              [slot, mission = MissionIn(slot)] { ReplaceMission(slot, mission); });
}

// ---- the end of a run

void AdManager::ShowAd_Revive() {
  ShowVideoOf(Told(&AdVideoDelegateController::HandleAdEvents_Revive), nullptr);
}

// The player may have left the results while the video ran: then their row is gone, and the reward
// comes all the same.
void AdManager::ShowAd_EndRunDoubleCoins(UIMissionViewOfferPage* offerPage) {
  ReportVideoClick(Videos::DoubleCoins());
  ShowVideoOf(
      Counted<AdToIAP_DoubleCoins>(&AdVideoDelegateController::HandleAdEvents_EndRunDoubleCoins),
      [this, page = Ref<UIMissionViewOfferPage>(offerPage), coins = eachRunMoney,
       times = UIControllerManager::Instance()->curCoinTimes] {
        const auto ui = UIControllerManager::Instance();
        const int present = std::exchange(eachRunMoney, coins);  // of the next run by now?
        const int offered = std::exchange(ui->curCoinTimes, times);
        ui->EndRunDoubleCoinsCallBack(page.get());
        if (present == coins) return;
        SetEachRunMoney(present);
        ui->curCoinTimes = offered;
      });
}
void AdManager::ShowAd_EndRunDoublePresents(UIMissionViewOfferPage* offerPage) {
  const auto events = SpecialEventManager::Instance();
  const Ref<SpecialEventBase>& asked = events->activeEvent;
  ShowVideoOf(Told(&AdVideoDelegateController::HandleAdEvents_EndRunDoublePresents),
              [page = Ref<UIMissionViewOfferPage>(offerPage), events, event = asked,
               run = asked ? asked->runsForgotten : 0,
               tokens = asked ? asked->tokensCollectedThisGame : 0] {
                if (event && event->runsForgotten != run)
                  event->PayMultiple(tokens);
                else
                  events->RewardVideoDoubleTokens(page.get());
              });
}
void AdManager::ShowAd_EndRunDoubleBossPresents(UIMissionViewOfferPage* offerPage) {
  const auto bosses = SpecialBossManager::Instance();
  ShowVideoOf(Told(&AdVideoDelegateController::HandleAdEvents_EndRunDoubleBossPresents),
              [page = Ref<UIMissionViewOfferPage>(offerPage), bosses, run = bosses->runsForgotten,
               presents = bosses->GetPresentCollentedThisGame()] {
                if (bosses->runsForgotten != run)
                  bosses->PayMultiple(presents);
                else
                  bosses->RewardVideoDoubleTokens(page.get());
              });
}

}  // namespace game
