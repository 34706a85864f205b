/*
 * Shows a bar while a boss mission is active, and ends the boss's run mode when it is pressed.
 * Refresh runs at each enabling, so a bar enabled without a mission hides itself again.
 */
#include "game/live_events/SpecialBossReturnBarUI.h"

#include "engine/scene/SceneObject.h"
#include "game/airships/ZooAirshipManager.h"
#include "game/core/FormatText.h"
#include "game/live_events/SpecialBossManager.h"
#include "game/run/GM.h"
#include "game/run/WorldManager.h"
#include "game/run/WorldMeta.h"

namespace game {

FIELDS(SpecialBossReturnBarUI, bossText)
HANDLERS(SpecialBossReturnBarUI, OnReturnClick)

void SpecialBossReturnBarUI::Refresh() {
  const bool boss = SpecialBossManager::Instance()->GetActivateBossMission() != nullptr;
  const auto gm = GM::Instance();
  // The text changes only outside the zoo in the boss's world state, and only if the last
  // airship's world is found. Otherwise the earlier text stays.
  if (boss && gm->gameState != GameState::Zoo &&
      gm->activeWorldState() == ActiveWorldState::Special_Boss)
    if (const WorldMeta* world = WorldManager::Instance()->GetSelectedWorld(
            ZooAirshipManager::Instance()->lastAirshipLoaded))
      bossText->SetText(FormatTerm("barDeactivateBossMission", {world->areaNameLocalized()}));
  object()->SetActive(boss);
}
void SpecialBossReturnBarUI::OnReturnClick() { GM::Instance()->TransitionToNormalGame(); }

}  // namespace game
