/*
 * Carries a boss from the end of a run to the zoo. Notification makes the bar once and then reuses
 * it; a tap there stores the boss in waiting_, and OnZooTransition turns that into the sale
 * window.
 */
#include "game/live_events/SpecialBossNotifyController.h"

#include <utility>

#include "game/core/GamePrefabsLoader.h"
#include "game/live_events/SpecialBossManager.h"
#include "game/live_events/SpecialBossNotificationBarUI.h"
#include "game/live_events/SpecialBossUIController.h"
#include "game/run/GM.h"
#include "game/screens/UIController.h"
#include "game/screens/UIPopupManager.h"

namespace game {

void SpecialBossNotifyController::Notification(const SpecialBossDataRef& boss) {
  if (!notificationBarUI) {
    // A null boss needs no bar made, but an existing bar still gets the null below, which hides
    // it.
    if (!boss) return;
    const Ref<SceneObject> list =
        UIController::Instance()->uiAnim->object()->Find("MiddleBars/MissionList");
    SceneObject* made = list ? GamePrefabsLoader::LoadUiPrefabs(
                                   "SpecialBoss/SpecialBossNotificationBar", list->transform())
                             : nullptr;
    if (!made) return;
    notificationBarUI = made->Get<SpecialBossNotificationBarUI>();
  }
  notificationBarUI->RefreshBarUI(boss);
}

void SpecialBossNotifyController::OnZooTransition() {
  // Taking the boss also clears it, so one tap opens one sale. Outside the zoo it stays waiting.
  const SpecialBossDataRef boss =
      GM::Instance()->gameState == GameState::Zoo ? std::exchange(waiting_, nullptr) : nullptr;
  if (boss)
    SpecialBossManager::Instance()->uIController().ShowSpecialBossAnimalSaleUI(boss, true);
  else
    UIPopupManager::Instance()->ContinuePopupExecute();
}

}  // namespace game
