#include "game/platform/PushMessageManager.h"

#include <utility>

#include "engine/app/Device.h"
#include "engine/core/Localisation.h"
#include "engine/core/Log.h"
#include "game/ads_analytics/GuideAnalyticConstants.h"
#include "game/core/EventTimer.h"
#include "game/core/FeatureDifferencesManager.h"
#include "game/core/FormatText.h"
#include "game/core/KaltoEventKey.h"
#include "game/core/KaltoEventManager.h"
#include "game/core/KaltoLocalization.h"
#include "game/core/TimeManager.h"
#include "game/core/save/Cloud.h"
#include "game/missions/MissionControllerBase.h"
#include "game/missions/MissionManager.h"
#include "game/platform/KaltoLocalPushNotification.h"
#include "game/platform/KaltoNxoUtils.h"
#include "game/platform/SdkAnswer.h"
#include "game/store/SubscribeManager.h"
#include "game/zoo/ZooManager.h"

namespace game {

FIELDS(PushMessageManager)
HANDLERS(PushMessageManager, DayNitificationCallback, TaskNotificationCallback,
         ZooVisitNotificationCallback, NitificationCallback)

namespace {
constexpr int64_t kMorning = 7 * TimeManager::Hour;
enum ReminderId { kAfterThreeDays = 6, kAfterSevenDays, kVisitors, kMission };

void GoOnWithPopups() { KaltoEventManager::Instance()->PostNotify(KaltoEventKey::POPUP_CONTINUE); }
}  // namespace

bool PushMessageManager::IsEnabled() { return !KaltoLocalization::IsChinaChannel(); }

int64_t PushMessageManager::FixTime(int64_t seconds) {
  const int64_t ofDay = (EventTimer::GetCurrTimeLocal() + seconds) % TimeManager::Day;
  return ofDay < kMorning ? seconds + kMorning - ofDay : seconds;
}

// ---- the question

void PushMessageManager::Ask(const char* answeredBy) {
  for (CloudBool* asked :
       {&mIsTaskFristShowDialog, &mIsVisitFrisShowDialog, &mIsDayPushFrisShowDialog})
    *asked = true;
  if (Device::platform() != Platform::Android) {  // others ask for themselves
    Call(answeredBy, std::string("1"));
    return;
  }
  KaltoNxoUtils::ShowAlert(
      "", FormatTerm("notificationDialogMsg3", {Localisation::Term("App_Name_GP")}),
      Localisation::Term("notificationConfirm"), Localisation::Term("notificationCancel"), "", this,
      answeredBy);
}

void PushMessageManager::SetOpen(const std::string& answer) {
  const auto number = SdkAnswer::ToInt(answer);
  if (!number) return Log::Error("Reminders: the answer \"{}\" is no number", answer);
  for (CloudBool* open : {&mUnlockTaskIsOpen, &mCanVisitIsOpen, &mDayPushIsOpen})
    *open = *number > 0;
  Cloud::Provider().Storage.Save();
}

// ---- come back

void PushMessageManager::PushMessage(const std::string& key, int seconds) {
  if (!IsEnabled()) return;
  if (key == MessagePush_Day) {
    if (mDayPushIsOpen) return DayNotification(key);
    if (HasAsked()) return GoOnWithPopups();
    Ask("DayNitificationCallback");
    Cloud::Provider().Storage.Save();
  } else if (seconds > 0 && HasAsked() && IsOpenPush()) {
    if (key == MessagePush_UnlockTask) Remind(key, kMission, FixTime(seconds), "2");
    if (key == MessagePush_CanVisit) Remind(key, kVisitors, FixTime(seconds), "1");
  }
}

void PushMessageManager::DayNotification(const std::string& key) {
  Remind(key + "3", kAfterThreeDays, FixTime(3 * TimeManager::Day), "3");
  Remind(key + "7", kAfterSevenDays, FixTime(7 * TimeManager::Day), "3");
}

void PushMessageManager::DayNitificationCallback(const std::string& isOpen) {
  GoOnWithPopups();
  SetOpen(isOpen);
  if (mDayPushIsOpen) DayNotification(MessagePush_Day);
}

void PushMessageManager::Remind(const std::string& key, int id, int64_t seconds,
                                const char* number) {
  using L = Localisation;
  KaltoLocalPushNotification::CancelNotification(key);
  KaltoLocalPushNotification::PushNotification(
      key, id, seconds, L::Term(std::string("notificationtitle") + number),
      L::Term(std::string("notificationMessage") + number));
}
void PushMessageManager::RemovePushMessage(const std::string& key) {
  KaltoLocalPushNotification::CancelNotification(key);
}

// ---- a mission is ready

bool PushMessageManager::CheckIsShowTaskPushDialog(std::function<void()> callback) {
  if (!IsEnabled() || FeatureDifferencesManager::Instance()->IsFreeMissionCheck() ||
      SubscribeManager::Instance()->IsSupportAddValueByType(
          SubscribePlusType::NoWaitRefreshMission) ||
      HasAsked() || !mHasLeftUnlockTask)
    return false;
  mTaskPushCallBack = std::move(callback);
  mHasLeftUnlockTask = false;
  Ask("TaskNotificationCallback");
  return true;
}

void PushMessageManager::TaskNotificationCallback(const std::string& isOpen) {
  if (const auto call = std::exchange(mTaskPushCallBack, nullptr)) call();
  SetOpen(isOpen);
  MissionControllerBase* missions =
      MissionManager::Instance()->GetMissionController(ZooAirshipType::REGULAR);
  const int wait = missions ? missions->TimeTillNextMission() : 0;
  if (mUnlockTaskIsOpen && wait > 0) Remind(MessagePush_UnlockTask, kMission, FixTime(wait), "2");
}

// ---- visitors are waiting

int PushMessageManager::SecondsToNextVisit() {
  return ZooManager::Instance()->getNextVisitTime() - EventTimer::TimeSinceEvent("cruiseStarted");
}

bool PushMessageManager::CheckIsShowVisitPushDialog(std::function<void()> callback) {
  constexpr int kWorthAsking = TimeManager::Hour;  // who waits for less need not be reminded
  if (!IsEnabled() || HasAsked() || (SecondsToNextVisit() < kWorthAsking && !IsOpenPush()))
    return false;
  mVisitPushCallBack = std::move(callback);
  Ask("ZooVisitNotificationCallback");
  return true;
}

void PushMessageManager::ZooVisitNotificationCallback(const std::string& isOpen) {
  SetOpen(isOpen);
  using Guide = GuideAnalyticConstants;
  KaltoEventManager::Instance()->PostNotify(
      KaltoEventKey::CUSTOM_GUIDE_ANALYTIC,
      KaltoAny(mCanVisitIsOpen ? Guide::ACCEPT_OPEN_TIPS_PUSH : Guide::UNACCEPT_OPEN_TIPS_PUSH));
  const int wait = SecondsToNextVisit() + 1;
  if (mCanVisitIsOpen && wait > 0) Remind(MessagePush_CanVisit, kVisitors, FixTime(wait), "1");
  if (const auto call = std::exchange(mVisitPushCallBack, nullptr)) call();
}

// ---- what an event wants to remind of

void PushMessageManager::Notification(const PushData& pushData) {
  if (!IsEnabled()) return;
  KaltoLocalPushNotification::CancelNotification(pushData._pushKey);
  if (IsOpenPush()) return Push(pushData);
  if (HasAsked()) return;
  _pushData = pushData;
  Ask("NitificationCallback");
}

void PushMessageManager::NitificationCallback(const std::string& isOpen) {
  SetOpen(isOpen);
  const auto waiting = std::exchange(_pushData, std::nullopt);
  if (mDayPushIsOpen && waiting) Push(*waiting);
}

void PushMessageManager::Push(const PushData& pushData) {
  KaltoLocalPushNotification::PushNotification(
      pushData._pushKey, pushData._notificationId, FixTime(pushData.pushTime()),
      Localisation::Term(pushData._pushTitleKey), Localisation::Term(pushData._pushDescKey));
}

}  // namespace game
