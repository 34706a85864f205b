#include "game/progression/MapButton.h"

#include "game/progression/UnlockAreaManager.h"
#include "game/progression/ZooAirshipUpgradeControllerRegular.h"
#include "game/progression/ZooAirshipUpgradeManager.h"
#include "game/progression/npsManager.h"
#include "game/screens/ButtonFlash.h"

namespace game {

FIELDS(MapButton)

bool MapButton::ShouldFlash() {
  if (npsManager::IsActive()) return npsManager::Instance()->UnlockRequirementsMet(true);
  const auto ships = ZooAirshipUpgradeManager::Instance();
  if (ships->GetActiveUpgradeControllerTyped<ZooAirshipUpgradeControllerRegular>() &&
      UnlockAreaManager::Instance()->HasUnlockPoint())
    return true;
  auto* progress = ships->GetActiveUpgradeController();
  return progress && progress->IsCurrentUpgradeReady(true);
}
void MapButton::OnEnable() {
  isReady_ = false;
  Refresh();
  CallEvery("refresh", 1, 1, [this] { Refresh(); });
}
void MapButton::Refresh() {
  const auto flash = Get<ButtonFlash>();
  const bool isReady = ShouldFlash();
  if (!flash || isReady == isReady_) return;
  isReady_ = isReady;
  isReady ? flash->Flash() : flash->StopFlash();
}

}  // namespace game
