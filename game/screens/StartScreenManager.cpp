#include "game/screens/StartScreenManager.h"

#include "engine/core/Log.h"
#include "engine/draw/RenderSettings.h"
#include "game/airships/CameraTargetZoo.h"
#include "game/airships/ZooAirshipBase.h"
#include "game/airships/ZooAirshipManager.h"
#include "game/core/ColorPalette.h"
#include "game/progression/ZooAirshipUpgradeManager.h"
#include "game/progression/npsManager.h"
#include "game/run/CameraController.h"
#include "game/run/CameraTarget.h"
#include "game/run/GM.h"
#include "game/screens/UIController.h"
#include "game/zoo/ZooEnclosureSection.h"

namespace game {

FIELDS(StartScreenManager)

void StartScreenManager::OnStart() { StartRoutine(StartSequence()); }

Routine StartScreenManager::StartSequence() {
  NotBuilt("StartScreenManager::StartSequence: the splash and what loads behind it");
  const auto airships = ZooAirshipManager::Instance();
  Ref<ZooAirshipBase> airship =
      airships->LoadAirship(ZooAirshipType::REGULAR, ZooTransitionReason::None);
  while (!airship) {
    airship = airships->GetAirship();
    co_await NextFrame();
  }
  const auto ui = UIController::Instance();
  ui->OnZooTransition();
  airships->OnZooTransition();
  RenderSettings::shadowDistance = GM::ShadowDistZoo();
  CameraTargetZoo::Instance()->ResetCameraToDefaultPos();
  CameraTarget::Instance()->SnapToState(CameraTargetState::zoo);
  CameraController::Instance()->SetupLights(false);
  StartGame();
  co_await ui->LoadingScreenOut(ColorPalette::Instance()->GetColor("transition"),
                                GM::Instance()->GameToZooFadeOutDuration(), false);
}

void StartScreenManager::StartGame() {
  status = 1;
  CameraTargetZoo::Instance()->EnterZoo(nullptr, false, false, false, false);
  if (npsManager::IsActive()) return;
  ZooAirshipUpgradeControllerBase* upgrades =
      ZooAirshipUpgradeManager::Instance()->GetActiveUpgradeController();
  if (upgrades && upgrades->GetNextUpgrade()) UIController::Instance()->ShowZooMissions();
}

}  // namespace game
