#include "game/progression/ZooAirshipUpgradeControllerBase.h"

#include "engine/core/Log.h"
#include "game/run/WorldManager.h"
#include "game/run/WorldMeta.h"
#include "game/zoo/ZooManager.h"

namespace game {

FIELDS(ZooAirshipUpgradeControllerBase, airshipOwnerType)

int ZooAirshipUpgradeControllerBase::LastUnlockedAreaIdx() {
  NotBuilt("ZooAirshipUpgradeControllerBase::LastUnlockedAreaIdx");
  return ZooManager::Instance()->AnimalCountTotal() > 0 ? 1 : 0;  // the lessons have their own
}
int ZooAirshipUpgradeControllerBase::GetAreaUpgradeLevel(Area) {
  NotBuilt("ZooAirshipUpgradeControllerBase::GetAreaUpgradeLevel");
  return {};
}
bool ZooAirshipUpgradeControllerBase::IsUnlockableArea(Area area) const {
  return IsSpaceArea(area) == (airshipOwnerType == ZooAirshipType::SPACE);
}
int ZooAirshipUpgradeControllerBase::GetAirshipUpgradeLevel() {
  NotBuilt("ZooAirshipUpgradeControllerBase::GetAirshipUpgradeLevel");
  return {};
}
int ZooAirshipUpgradeControllerBase::GetAirshipMaxUpgradeLevel() {
  NotBuilt("ZooAirshipUpgradeControllerBase::GetAirshipMaxUpgradeLevel");
  return {};
}
std::vector<GenusName> ZooAirshipUpgradeControllerBase::GetAnimalsUnlockedAtLevel(int) {
  NotBuilt("ZooAirshipUpgradeControllerBase::GetAnimalsUnlockedAtLevel");
  return {};
}
bool ZooAirshipUpgradeControllerBase::IsAnimalUnlocked(GenusName genus) {
  NotBuilt("ZooAirshipUpgradeControllerBase::IsAnimalUnlocked");
  const WorldMeta* first = WorldManager::Instance()->GetWorldMetaByArea(Area::Savannah);
  return first && !first->shipLevelUpgrades.empty() &&
         first->shipLevelUpgrades.front().IsAnimalIncluded(genus);
}

const ShipLevelUpgrade* ZooAirshipUpgradeControllerBase::GetNextUpgrade() {
  NotBuilt("ZooAirshipUpgradeControllerBase::GetNextUpgrade");
  return {};
}
Routine ZooAirshipUpgradeControllerBase::DownloadMissingBundles() {
  NotBuilt("ZooAirshipUpgradeControllerBase::DownloadMissingBundles");
  co_return;
}

bool ZooAirshipUpgradeControllerBase::IsAtMaxUpgrade() {
  return GetAirshipUpgradeLevel() >= GetAirshipMaxUpgradeLevel() - 1;
}

bool ZooAirshipUpgradeControllerBase::IsCurrentUpgradeReady(bool) {
  engine::NotBuilt("ZooAirshipUpgradeControllerBase::IsCurrentUpgradeReady");
  return {};
}
Area ZooAirshipUpgradeControllerBase::ConvertIndexToArea(int) const {
  engine::NotBuilt("ZooAirshipUpgradeControllerBase::ConvertIndexToArea");
  return {};
}

bool ZooAirshipUpgradeControllerBase::IsAreaUnlocked(Area area) {
  NotBuilt("ZooAirshipUpgradeControllerBase::IsAreaUnlocked");
  return area == Area::Savannah;
}

int ZooAirshipUpgradeControllerBase::AreaCount() {
  NotBuilt("ZooAirshipUpgradeControllerBase::AreaCount");
  return 1;
}

int ZooAirshipUpgradeControllerBase::ConvertAreaToIndex(Area) const {
  engine::NotBuilt("ZooAirshipUpgradeControllerBase::ConvertAreaToIndex");
  return {};
}

}  // namespace game
