#pragma once
#include "game/live_events/SpecialBossData.h"

namespace game {

class SpecialBossNotificationBarUI;

// Offers the boss's animal after a run: a bar leads to the zoo, where its sale opens.
class SpecialBossNotifyController {
 public:
  void Notification(const SpecialBossDataRef& boss);  // null: no bar
  void AddPushNotification(const SpecialBossDataRef& boss) { waiting_ = boss; }
  void OnZooTransition();  // opens the sale, or lets the queue of popups go on

 private:
  Ref<SpecialBossNotificationBarUI> notificationBarUI;
  SpecialBossDataRef waiting_;  // for the next return to the zoo
};

}  // namespace game
