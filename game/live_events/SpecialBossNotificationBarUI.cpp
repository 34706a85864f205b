/*
 * Decides whether a boss's animal is offered after a run, shows or hides the bar accordingly, and
 * sends a tap on to the zoo. RefreshBarUI must come before a tap, since OnHandler uses the boss
 * stored there.
 */
#include "game/live_events/SpecialBossNotificationBarUI.h"

#include "engine/scene/SceneObject.h"
#include "game/ads_analytics/Report.h"
#include "game/live_events/SpecialBossManager.h"
#include "game/live_events/SpecialBossNotifyController.h"
#include "game/run/GM.h"

namespace game {

FIELDS(SpecialBossNotificationBarUI, iconImg)
HANDLERS(SpecialBossNotificationBarUI, OnHandler)

bool SpecialBossNotificationBarUI::IsDue(const SpecialBossData& boss) {
  if (boss.IsOwnAnimal()) return false;
  const int every = boss.gameOverCountOfPush, left = boss.AvailablePlayTimes();
  // With every = 3, 6 plays left are due and 5 are not. The test for at least 1 keeps out 0, which
  // 3 also divides.
  return (left >= 1 && every != 0 && left % every == 0) || !boss.HasEnoughChallengeCount();
}

void SpecialBossNotificationBarUI::RefreshBarUI(const SpecialBossDataRef& boss) {
  specialBossData = boss;
  const bool due = boss && IsDue(*boss);
  object()->SetActive(due);
  if (!due) return;
  iconImg->SetSprite(boss->GetNotificationIcon());
  Report("bossOfferedAfterRun", boss->animalId);
}

void SpecialBossNotificationBarUI::OnHandler() {
  // Must precede the move to the zoo, where the waiting boss is picked up.
  SpecialBossManager::Instance()->nofifyController().AddPushNotification(specialBossData);
  Report("bossOfferPressed", specialBossData->animalId);
  GM::Instance()->ZooButtonPressed();
}

}  // namespace game
