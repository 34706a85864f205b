#pragma once
#include <functional>

#include "game/core/Singleton.h"

namespace game {

// Reminders that the phone shows while the game is closed.
class PushMessageManager : public Singleton<PushMessageManager> {
  COMPONENT(PushMessageManager, Singleton<PushMessageManager>)
 public:
  // True: a dialog comes first, and its answer calls back.
  bool CheckIsShowTaskPushDialog(std::function<void()> callback);
};

}  // namespace game
