#pragma once
#include "game/core/Singleton.h"

namespace game {

// Packs for players who are new.
class NewUserGiftManager : public KaltoSingleton<NewUserGiftManager> {
  COMPONENT(NewUserGiftManager, KaltoSingleton<NewUserGiftManager>)
 public:
  bool IsCanPush();
  Routine OnZooTransition();
  void ResetPushCount();
};

}  // namespace game
