#include "game/progression/ZooAirshipUpgradeManager.h"

#include <algorithm>

#include "engine/core/Log.h"
#include "engine/scene/Templates.h"
#include "engine/scene/World.h"
#include "game/airships/UIZoo.h"
#include "game/airships/ZooAirshipManager.h"
#include "game/progression/npsManager.h"
#include "game/run/WorldMeta.h"
#include "game/screens/TutorialTextBox.h"

namespace game {

FIELDS(ZooAirshipUpgradeManager, upgradeControllers, uiZoo)
HANDLERS(ZooAirshipUpgradeManager, LeaveMap)

void ZooAirshipUpgradeManager::OnCreate() {
  Base::OnCreate();
  for (const auto& controller : upgradeControllers)
    if (controller) controller->Initialise();
}

// ---- controllers

static void CheckNotByNodes(const char* message) {
  if (npsManager::IsActive()) Log::Error("{}", message);
}

const std::vector<Ref<ZooAirshipUpgradeControllerBase>>&
ZooAirshipUpgradeManager::UpgradeControllers() const {
  CheckNotByNodes(
      "[Zoo Airship Upgrade Manager] Shouldn't be accessing upgrade controllers while NPS is "
      "active");
  return upgradeControllers;
}

ZooAirshipUpgradeControllerBase* ZooAirshipUpgradeManager::ControllerOf(ZooAirshipType type) const {
  for (const auto& controller : upgradeControllers)
    if (controller && controller->airshipOwnerType == type) return controller.get();
  return nullptr;
}
ZooAirshipUpgradeControllerBase* ZooAirshipUpgradeManager::GetUpgradeController(
    ZooAirshipType type) const {
  if (npsManager::IsActive())
    Log::Warning("[NPS] Shouldn't be accessing upgrade controllers while NPS is active");
  return ControllerOf(type);
}
ZooAirshipUpgradeControllerBase* ZooAirshipUpgradeManager::GetActiveUpgradeController() const {
  CheckNotByNodes("[NPS] Shouldn't be accessing upgrade controllers while NPS is active");
  auto* controller = ControllerOf(ZooAirshipManager::Instance()->lastAirshipLoaded);
  if (!controller) Log::Error("No active upgrade map, chec");
  return controller;
}
ZooAirshipUpgradeControllerBase* ZooAirshipUpgradeManager::FindActiveUpgradeController() const {
  return npsManager::IsActive() ? nullptr : GetActiveUpgradeController();
}
ZooAirshipUpgradeControllerBase* ZooAirshipUpgradeManager::GetUpgradeControllerForWorld(
    const WorldMeta* world) const {
  CheckNotByNodes("[NPS] Shouldn't be accessing upgrade controllers while NPS is active");
  for (const auto& controller : upgradeControllers)
    if (world && controller && controller->IsUnlockableArea(world->area)) return controller.get();
  return nullptr;
}

// ---- how far the player is

bool ZooAirshipUpgradeManager::IsAreaUnlocked(Area area) const {
  if (npsManager::IsActive()) return npsManager::Instance()->IsAreaUnlocked(area);
  return std::any_of(upgradeControllers.begin(), upgradeControllers.end(),
                     [&](const auto& c) { return c && c->IsAreaUnlocked(area); });
}
int ZooAirshipUpgradeManager::GetRegularAirshipLevel() const {
  auto* regular = ControllerOf(ZooAirshipType::REGULAR);
  return regular ? regular->GetAirshipUpgradeLevel() : 0;
}
int ZooAirshipUpgradeManager::GetRegularAirshipMaxLevel() const {
  auto* regular = ControllerOf(ZooAirshipType::REGULAR);
  return regular ? regular->GetAirshipMaxUpgradeLevel() : 0;
}
int ZooAirshipUpgradeManager::GetUserLevel() const {
  return npsManager::IsActive() ? npsManager::Instance()->UnlockLevel()
                                : GetRegularAirshipLevel() + 1;
}
ZooAirshipType ZooAirshipUpgradeManager::GetZooAirshipTypeByArea(Area area) const {
  for (const auto& controller : upgradeControllers)
    if (controller && controller->IsUnlockableArea(area)) return controller->airshipOwnerType;
  return ZooAirshipType::REGULAR;
}
void ZooAirshipUpgradeManager::AreaToUnlock(Area area) {
  if (auto* controller = GetActiveUpgradeController()) controller->AreaToUnlock(area);
}

// ---- the map

void ZooAirshipUpgradeManager::ShowUpgradeMap() {
  if (ZooAirshipUpgradeMapBase* map = LoadUpgradeMap()) map->object()->SetActive(true);
}

ZooAirshipUpgradeMapBase* ZooAirshipUpgradeManager::LoadUpgradeMap() {
  const ZooAirshipType type = ZooAirshipManager::Instance()->lastAirshipLoaded;
  if (activeUpgradeMap && activeUpgradeMap->airshipOwnerType == type) return activeUpgradeMap.get();
  HideUpgradeMap();
  const std::string path =
      std::string("UpgradeMaps/") +
      (type == ZooAirshipType::REGULAR ? "UpgradeMapRegular" : "UpgradeMapSpace");
  const SceneObject* prefab = Templates::Load(path);
  if (!prefab) {
    Log::Error("The map template {} is missing", path);
    return nullptr;
  }
  const ZooAirshipUpgradeMapBase* map = prefab->Get<ZooAirshipUpgradeMapBase>();
  if (!map || map->airshipOwnerType != type) return nullptr;
  SceneObject* made = World::Instantiate(prefab, uiZoo->upgradeMapRoot->object());
  activeUpgradeMap = made->Get<ZooAirshipUpgradeMapBase>();
  activeUpgradeMap->Initialise(uiZoo.get());
  return activeUpgradeMap.get();
}

void ZooAirshipUpgradeManager::HideUpgradeMap() {
  if (!activeUpgradeMap) return;
  TutorialTextBox::EndMapGuide();  // it has lifted the map's button
  World::Destroy(activeUpgradeMap->object());
  activeUpgradeMap = {};
}

void ZooAirshipUpgradeManager::LeaveMap() {
  if (activeUpgradeMap) activeUpgradeMap->UIResponse_Back();
}

void ZooAirshipUpgradeManager::ScrollToArea(Area area) {
  if (activeUpgradeMap) activeUpgradeMap->ScrollToArea(area);
}

}  // namespace game
