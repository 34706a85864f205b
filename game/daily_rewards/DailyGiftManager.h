#pragma once
#include "game/core/Singleton.h"

namespace game {

// A gift for every day.
class DailyGiftManager : public KaltoSingleton<DailyGiftManager> {
  COMPONENT(DailyGiftManager, KaltoSingleton<DailyGiftManager>)
 public:
  static void Initialization();  // its button comes into the zoo
  void UpdateDailyGiftData();  // a new day may have begun
  bool IsCanPush();
  bool IsActive() const;
  void ResetPushCount();
  Routine BackShipOnceNotification();
};

}  // namespace game
