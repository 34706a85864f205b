#include "game/progression/ZooAirshipUpgradeManager.h"

#include "engine/core/Log.h"
#include "game/airships/ZooAirshipManager.h"
#include "game/run/WorldMeta.h"

namespace game {

FIELDS(ZooAirshipUpgradeManager, upgradeControllers)

ZooAirshipUpgradeControllerBase* ZooAirshipUpgradeManager::GetUpgradeController(
    ZooAirshipType type) const {
  for (const auto& controller : upgradeControllers)
    if (controller && controller->airshipOwnerType == type) return controller.get();
  return nullptr;
}

ZooAirshipUpgradeControllerBase* ZooAirshipUpgradeManager::GetUpgradeControllerForWorld(
    const WorldMeta* world) const {
  for (const auto& controller : upgradeControllers)
    if (world && controller && controller->IsUnlockableArea(world->area)) return controller.get();
  return nullptr;
}

ZooAirshipUpgradeControllerBase* ZooAirshipUpgradeManager::GetActiveUpgradeController() const {
  return GetUpgradeController(ZooAirshipManager::Instance()->lastAirshipLoaded);
}

int ZooAirshipUpgradeManager::GetRegularAirshipLevel() const {
  ZooAirshipUpgradeControllerBase* regular = GetUpgradeController(ZooAirshipType::REGULAR);
  return regular ? regular->GetAirshipUpgradeLevel() : 0;
}

bool ZooAirshipUpgradeManager::IsAreaUnlocked(Area) const {
  NotBuilt("ZooAirshipUpgradeManager::IsAreaUnlocked");
  return {};
}

void ZooAirshipUpgradeManager::ShowUpgradeMap() {
  engine::NotBuilt("ZooAirshipUpgradeManager::ShowUpgradeMap");
}
void ZooAirshipUpgradeManager::HideUpgradeMap() {
  engine::NotBuilt("ZooAirshipUpgradeManager::HideUpgradeMap");
}
void ZooAirshipUpgradeManager::ScrollToArea(Area) {
  engine::NotBuilt("ZooAirshipUpgradeManager::ScrollToArea");
}

ZooAirshipUpgradeMapBase* ZooAirshipUpgradeManager::ActiveUpgradeMap() const {
  engine::NotBuilt("ZooAirshipUpgradeManager::ActiveUpgradeMap");
  return {};
}

}  // namespace game
