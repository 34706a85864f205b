#pragma once
#include <functional>
#include <string>

#include "game/core/Singleton.h"

namespace game {

// Reminders that the phone shows while the game is closed.
class PushMessageManager : public Singleton<PushMessageManager> {
  COMPONENT(PushMessageManager, Singleton<PushMessageManager>)
 public:
  void PushMessage(const std::string& key, int seconds);
  void RemovePushMessage(const std::string& key);  // it has become needless
  static constexpr const char* MessagePush_Day = "MessagePushManager_MessagePush_Day";
  static constexpr const char* MessagePush_UnlockTask =
      "MessagePushManager_MessagePush_3MessagePush_UnlockTask";
  static constexpr const char* MessagePush_CanVisit =
      "MessagePushManager_MessagePush_3MessagePush_CanVisit";
  bool mHasLeftUnlockTask = false;  // the player has read that a mission is to come
  // True: a dialog comes first, and its answer calls back.
  bool CheckIsShowTaskPushDialog(std::function<void()> callback);
  bool CheckIsShowVisitPushDialog(std::function<void()> callback);
};

}  // namespace game
