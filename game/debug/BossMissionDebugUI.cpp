#include "game/debug/BossMissionDebugUI.h"

#include <algorithm>

#include "engine/scene/World.h"
#include "game/debug/SROptions.h"
#include "game/missions/BossMissionManager.h"
#include "game/screens/Hud.h"
#include "game/screens/UIController.h"

namespace game {

FIELDS(BossMissionDebugUI, bossMissionNameTxt, BossMissionPreIndex)
HANDLERS(BossMissionDebugUI, OnCloseClick, OnActiveClick)

static const std::vector<BossMission>& Bosses() {
  return BossMissionManager::Instance()->bossMissions;
}

void BossMissionDebugUI::ShowBossMissionUI() {
  if (!World::FindFirst<UIController>()) return;
  if (Hud::Panel(bossMissionDebugUI, "BossMissionDebugUI"))
    bossMissionDebugUI->object()->SetActive(true);
}
void BossMissionDebugUI::HideBossMissionUI() {
  if (bossMissionDebugUI) World::Destroy(bossMissionDebugUI->object());
}

void BossMissionDebugUI::Initialise() {
  const auto& bosses = Bosses();
  SelectMax = static_cast<int>(bosses.size()) - 1;
  const int appointed = SROptions::Current().AppointBossion() + BossMissionPreIndex;
  const auto found = std::find_if(bosses.begin(), bosses.end(), [&](const BossMission& boss) {
    return boss.mission.id == appointed;
  });
  if (found != bosses.end()) selectIndex = static_cast<int>(found - bosses.begin());
  RefreshView();
}

void BossMissionDebugUI::RefreshView() {
  Base::RefreshView();
  if (selectIndex >= 0 && selectIndex <= SelectMax)
    bossMissionNameTxt->SetText(Bosses()[static_cast<size_t>(selectIndex)].mission.localizedDesc());
}

void BossMissionDebugUI::OnActiveClick() {
  HideBossMissionUI();
  if (selectIndex < 0 || selectIndex > SelectMax) return;
  const int id = Bosses()[static_cast<size_t>(selectIndex)].mission.id;
  SROptions::CompleteAllMissions();
  SROptions::Current().SetAppointBossion(BossMissionPreIndex == 0    ? id
                                         : BossMissionPreIndex == -1 ? 0
                                                                     : id % BossMissionPreIndex);
  BossMissionManager::Instance()->setDefaultBossionMissionSpace();
}

}  // namespace game
