#include "game/platform/PushMessageManager.h"

#include <utility>

#include "engine/app/Device.h"
#include "engine/core/Localisation.h"
#include "engine/core/Log.h"
#include "game/ads_analytics/GuideAnalyticConstants.h"
#include "game/ads_analytics/Report.h"
#include "game/core/EventTimer.h"
#include "game/core/FeatureDifferencesManager.h"
#include "game/core/FormatText.h"
#include "game/core/KaltoEventKey.h"
#include "game/core/KaltoEventManager.h"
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

// What the game itself reminds of, in the texts with that number: "notificationtitle2".
struct Reminder {
  std::string key;
  int id;
  const char* number;
};
const Reminder kMission{PushMessageManager::MessagePush_UnlockTask, 9, "2"},
    kVisitors{PushMessageManager::MessagePush_CanVisit, 8, "1"};

// Nothing when the time for it has passed.
void Remind(const Reminder& reminder, int64_t seconds) {
  using L = Localisation;
  if (seconds <= 0) return;
  KaltoLocalPushNotification::CancelNotification(reminder.key);
  KaltoLocalPushNotification::PushNotification(
      reminder.key, reminder.id, PushMessageManager::FixTime(seconds),
      L::Term(std::string("notificationtitle") + reminder.number),
      L::Term(std::string("notificationMessage") + reminder.number));
}

void GoOnWithPopups() { KaltoEventManager::Instance()->PostNotify(KaltoEventKey::POPUP_CONTINUE); }
}  // namespace

bool PushMessageManager::IsEnabled() {
  return FeatureDifferencesManager::Instance()->IsLocalNotifications();
}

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
  } else if (HasAsked() && IsOpenPush()) {
    if (key == kMission.key) Remind(kMission, seconds);
    if (key == kVisitors.key) Remind(kVisitors, seconds);
  }
}

void PushMessageManager::DayNotification(const std::string& key) {
  Remind({key + "3", 6, "3"}, 3 * TimeManager::Day);
  Remind({key + "7", 7, "3"}, 7 * TimeManager::Day);
}

void PushMessageManager::DayNitificationCallback(const std::string& isOpen) {
  GoOnWithPopups();
  SetOpen(isOpen);
  if (mDayPushIsOpen) DayNotification(MessagePush_Day);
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
  if (mUnlockTaskIsOpen && missions) Remind(kMission, missions->TimeTillNextMission());
}

// ---- visitors are waiting

int PushMessageManager::SecondsToNextVisit() {
  return ZooManager::Instance()->getNextVisitTime() - EventTimer::TimeSinceEvent("cruiseStarted");
}

bool PushMessageManager::CheckIsShowVisitPushDialog(std::function<void()> callback) {
  constexpr int kWorthAsking = TimeManager::Hour;  // a player who waits for less needs no reminder
  if (!IsEnabled() || HasAsked() || (SecondsToNextVisit() < kWorthAsking && !IsOpenPush()))
    return false;
  mVisitPushCallBack = std::move(callback);
  Ask("ZooVisitNotificationCallback");
  return true;
}

void PushMessageManager::ZooVisitNotificationCallback(const std::string& isOpen) {
  SetOpen(isOpen);
  using Guide = GuideAnalyticConstants;
  Report("guideStep",
         mCanVisitIsOpen ? Guide::ACCEPT_OPEN_TIPS_PUSH : Guide::UNACCEPT_OPEN_TIPS_PUSH);
  if (mCanVisitIsOpen) Remind(kVisitors, SecondsToNextVisit() + 1);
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
