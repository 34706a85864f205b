#include "game/progression/MapButton.h"

#include "game/progression/ZooAirshipUpgradeManager.h"
#include "game/progression/npsManager.h"
#include "game/screens/ButtonFlash.h"

namespace game {

FIELDS(MapButton)

bool MapButton::ShouldFlash() const {
  if (npsManager::IsActive()) return npsManager::Instance()->UnlockRequirementsMet(true);
  auto* progress = ZooAirshipUpgradeManager::Instance()->GetActiveUpgradeController();
  return progress && progress->IsCurrentUpgradeReady(true);
}
void MapButton::OnEnable() {
  if (auto flash = Get<ButtonFlash>(); flash && ShouldFlash()) flash->Flash();
}

}  // namespace game
