#pragma once
#include <functional>
#include <optional>
#include <string>

#include "game/core/Singleton.h"
#include "game/core/save/PersistentValue.h"
#include "game/platform/PushData.h"

namespace game {

// Reminders that the phone shows while the game is closed: come back, a mission is ready, visitors
// are waiting. The player is asked once whether they are welcome. None comes at night.
class PushMessageManager : public Singleton<PushMessageManager> {
  COMPONENT(PushMessageManager, Singleton<PushMessageManager>)
 public:
  static constexpr const char* MessagePush_Day = "MessagePushManager_MessagePush_Day";
  static constexpr const char* MessagePush_UnlockTask =
      "MessagePushManager_MessagePush_3MessagePush_UnlockTask";
  static constexpr const char* MessagePush_CanVisit =
      "MessagePushManager_MessagePush_3MessagePush_CanVisit";

  void PushMessage(const std::string& key, int seconds);
  void RemovePushMessage(const std::string& key);
  void Notification(const PushData& pushData);
  bool IsOpenPush() const { return mDayPushIsOpen; }  // the player wants reminders

  // True: the question comes first, and its answer calls back.
  bool CheckIsShowTaskPushDialog(std::function<void()> callback);
  bool CheckIsShowVisitPushDialog(std::function<void()> callback);
  bool mHasLeftUnlockTask = false;  // the player has read that a mission is to come

  // ---- for the phone's answers: "1" is yes
  void DayNitificationCallback(const std::string& isOpen);
  void TaskNotificationCallback(const std::string& isOpen);
  void ZooVisitNotificationCallback(const std::string& isOpen);
  void NitificationCallback(const std::string& isOpen);

  static int64_t FixTime(int64_t seconds);  // the same, or at seven in the morning

 private:
  void Ask(const char* answeredBy);
  void SetOpen(const std::string& answer);
  bool HasAsked() const { return mIsDayPushFrisShowDialog; }
  void DayNotification(const std::string& key);
  void Push(const PushData& pushData);
  static int SecondsToNextVisit();
  static bool IsEnabled();  // in this edition

  // All three are answered at once, and asked for at once.
  CloudBool mUnlockTaskIsOpen{"UnlockTaskIsOpen", PersistenceType::Highest},
      mCanVisitIsOpen{"CanVisitIsIsOpen", PersistenceType::Highest},
      mDayPushIsOpen{"DayPushIsOpen", PersistenceType::Highest};
  CloudBool mIsTaskFristShowDialog{"IsTaskFristShowDialog", PersistenceType::Highest},
      mIsVisitFrisShowDialog{"IsVisitFrisShowDialog", PersistenceType::Highest},
      mIsDayPushFrisShowDialog{"DayPushFrisShowDialog", PersistenceType::Highest};
  std::function<void()> mTaskPushCallBack, mVisitPushCallBack;
  std::optional<PushData> _pushData;  // waits for the player's answer
};

}  // namespace game
