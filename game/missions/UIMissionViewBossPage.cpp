#include "game/missions/UIMissionViewBossPage.h"

#include "engine/core/Log.h"
#include "game/missions/BossMissionManager.h"
#include "game/missions/MissionProgress.h"
#include "game/missions/UIMissionView.h"
#include "game/run/GM.h"
#include "game/screens/UIController.h"

namespace game {

FIELDS(UIMissionViewBossPage, textMissionDesc, textButtonMissionDesc, buttonStartMission)
HANDLERS(UIMissionViewBossPage, UICallback_StartMission)

void UIMissionViewBossPage::SetMission(const MissionProgress* progress) {
  if (!progress) return Log::Error("Mission progress null");
  if (!progress->missionInstance) return Log::Error("Mission instance null");
  if (!progress->IsBossMission()) return Log::Error("Incorrect Mission Page for mission type");
  const bool canStart = GM::Instance()->activeWorldState() != ActiveWorldState::Special_Boss &&
                        missionView->viewLocation != MissionViewLocations::settingsMenuView;
  const std::string text = progress->missionInstance->localizedDescToGo();
  textMissionDesc->SetText(text);
  textButtonMissionDesc->SetText(text);
  textMissionDesc->object()->SetActive(!canStart);
  buttonStartMission->SetActive(canStart);
}

void UIMissionViewBossPage::UICallback_StartMission() {
  const auto gm = GM::Instance();
  // Else the next run would be the boss's, whatever the player chose.
  if (!gm->MayLeave())
    return UIController::Instance()->npsHideAreaSelection();  // what keeps the ship is behind it
  gm->EndPausedRun();
  BossMissionManager::Instance()->ActivateBossMission();
  gm->TransitionToChosenGame();
}

}  // namespace game
