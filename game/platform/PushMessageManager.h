#pragma once
#include "game/core/Singleton.h"

namespace game {

// Reminders that the phone shows while the game is closed.
class PushMessageManager : public Singleton<PushMessageManager> {
  COMPONENT(PushMessageManager, Singleton<PushMessageManager>)
};

}  // namespace game
