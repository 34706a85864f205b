#include "game/progression/ZooAirshipUpgradeControllerBase.h"

#include <algorithm>

#include "engine/core/Log.h"
#include "game/core/economy/EconomyManager.h"
#include "game/course/LevelSpawner.h"
#include "game/progression/ShipLevelUpgrade.h"
#include "game/run/WorldManager.h"
#include "game/run/WorldMeta.h"
#include "game/run/kinds/AnimalMeta.h"
#include "game/run/kinds/WorldAnimalMeta.h"
#include "game/zoo/ZooManager.h"

namespace game {

FIELDS(ZooAirshipUpgradeControllerBase, airshipOwnerType, areaUnlockOrder)

WorldMeta* ZooAirshipUpgradeControllerBase::WorldOf(Area area) {
  return WorldManager::Instance()->GetWorldMetaByArea(area);
}

std::string ZooAirshipUpgradeControllerBase::GetCloudKeyUpgradeLevels() const {
  Log::Error("Cloud Key for Upgrade Levels needs to be overwritten");
  return "";
}
std::string ZooAirshipUpgradeControllerBase::GetCloudKeyUnlockedWorld() const {
  Log::Error("Cloud Key for Unlocked World needs to be overwritten");
  return "";
}

void ZooAirshipUpgradeControllerBase::Initialise() {
  areaUpgradeLevels.clear();
  if (areaUnlockOrder.empty()) return;
  const std::string key = GetCloudKeyUpgradeLevels();
  for (const Area area : areaUnlockOrder)
    areaUpgradeLevels.emplace_back(key + ToString(area), PersistenceType::Highest);
}

// ---- areas

Area ZooAirshipUpgradeControllerBase::ConvertIndexToArea(int index) const {
  if (index >= 0 && index < static_cast<int>(areaUnlockOrder.size()))
    return areaUnlockOrder[static_cast<size_t>(index)];
  Log::Error("Area index {} is out of range", index);
  return Area::None;
}
int ZooAirshipUpgradeControllerBase::ConvertAreaToIndex(Area area) const {
  const auto found = std::find(areaUnlockOrder.begin(), areaUnlockOrder.end(), area);
  return found == areaUnlockOrder.end() ? -1 : static_cast<int>(found - areaUnlockOrder.begin());
}

CloudInt& ZooAirshipUpgradeControllerBase::UnlockedAreaIdx() {
  if (!_unlockedAreaIdx)
    _unlockedAreaIdx.emplace(GetCloudKeyUnlockedWorld(), PersistenceType::Highest);
  return *_unlockedAreaIdx;
}
int ZooAirshipUpgradeControllerBase::LastUnlockedAreaIdx() {
  return Clamp(UnlockedAreaIdx().Value(), 0, std::max(0, AreaCount() - 1));
}
bool ZooAirshipUpgradeControllerBase::IsAreaUnlocked(Area area) {
  const int index = ConvertAreaToIndex(area);
  return index >= 0 && LastUnlockedAreaIdx() >= index;
}
int ZooAirshipUpgradeControllerBase::GetNextAreaIndex() {
  for (int i = 0; i < AreaCount(); ++i) {
    const Area area = ConvertIndexToArea(i);
    if (GetAreaUpgradeLevel(area) < GetAreaMaxUpgradeLevel(area)) return i;
  }
  return AreaCount() - 1;
}

// ---- levels

int ZooAirshipUpgradeControllerBase::GetAreaMaxUpgradeLevel(Area area) const {
  const WorldMeta* world = IsUnlockableArea(area) ? WorldOf(area) : nullptr;
  return world ? std::max(0, static_cast<int>(world->shipLevelUpgrades.size()) - 1) : 0;
}
int ZooAirshipUpgradeControllerBase::GetAreaUpgradeLevel(Area area) {
  const auto index = static_cast<size_t>(ConvertAreaToIndex(area));
  return index < areaUpgradeLevels.size()
             ? Clamp(areaUpgradeLevels[index].Value(), 0, GetAreaMaxUpgradeLevel(area))
             : 0;
}
void ZooAirshipUpgradeControllerBase::UpdateAreaLevel(int areaIndex, int level) {
  const auto index = static_cast<size_t>(areaIndex);
  if (index < areaUpgradeLevels.size()) areaUpgradeLevels[index] = level;
}

// The lessons have a stop of their own before the first one that is counted.
static int Counted(Area area) { return area == Area::Tutorial ? 0 : 1; }

int ZooAirshipUpgradeControllerBase::GetAirshipUpgradeLevel() {
  int level = LastUnlockedAreaIdx();
  for (const Area area : areaUnlockOrder) level += GetAreaUpgradeLevel(area) + Counted(area) - 1;
  return level;
}
int ZooAirshipUpgradeControllerBase::GetAirshipMaxUpgradeLevel() {
  return areaUnlockOrder.empty() ? 0 : GetAirshipMaxUpgradeLevel(areaUnlockOrder.back());
}
int ZooAirshipUpgradeControllerBase::GetAirshipMaxUpgradeLevel(Area lastArea) const {
  int levels = 0;
  for (int i = 0; i <= ConvertAreaToIndex(lastArea); ++i) {
    const Area area = areaUnlockOrder[static_cast<size_t>(i)];
    levels += GetAreaMaxUpgradeLevel(area) + Counted(area);
  }
  return levels;
}

Area ZooAirshipUpgradeControllerBase::GetAreaAtLevel(int level) const {
  int end = 0;
  for (const Area area : areaUnlockOrder) {
    end += GetAreaMaxUpgradeLevel(area) + Counted(area);
    if (end > 0 && level < end) return area;
  }
  return Area::None;
}

template <class F>
static int SumOverKinds(const WorldMeta* world, F levelOf) {
  int sum = 0;
  if (const WorldAnimalMeta* animals = world ? world->worldAnimalMeta() : nullptr)
    for (const auto& kind : animals->animalsMeta)
      if (kind) sum += levelOf(kind->genusName);
  return sum;
}
int ZooAirshipUpgradeControllerBase::GetAreaEnclosureUpgradeLevel(Area area) const {
  const auto zoo = ZooManager::Instance();
  return SumOverKinds(IsUnlockableArea(area) ? WorldOf(area) : nullptr,
                      [&](GenusName genus) { return zoo->GetGenusUpgradeLevel(genus); });
}
int ZooAirshipUpgradeControllerBase::GetAreaEnclosureMaxUpgradeLevel(Area area) const {
  const auto zoo = ZooManager::Instance();
  return SumOverKinds(IsUnlockableArea(area) ? WorldOf(area) : nullptr,
                      [&](GenusName genus) { return zoo->GetGenusMaxUpgradeLevel(genus); });
}

// ---- what levels bring

const ShipLevelUpgrade* ZooAirshipUpgradeControllerBase::GetNextUpgrade() {
  return IsAtMaxUpgrade() ? nullptr : GetUpgradeAtLevel(GetAirshipUpgradeLevel() + 1);
}
const ShipLevelUpgrade* ZooAirshipUpgradeControllerBase::GetPrevUpgrade() {
  const int level = GetAirshipUpgradeLevel();
  return level < 2 ? nullptr : GetUpgradeAtLevel(level - 1);
}

const ShipLevelUpgrade* ZooAirshipUpgradeControllerBase::GetUpgradeAtLevel(int level) const {
  const Area area = GetAreaAtLevel(level);
  const WorldMeta* world = area == Area::None ? nullptr : WorldOf(area);
  if (!world) return nullptr;
  const int first = GetAirshipMaxUpgradeLevel(area) - GetAreaMaxUpgradeLevel(area) - Counted(area);
  const auto index = static_cast<size_t>(level - first);
  return index < world->shipLevelUpgrades.size() ? &world->shipLevelUpgrades[index] : nullptr;
}
const ShipLevelUpgrade* ZooAirshipUpgradeControllerBase::GetUpgradeAtAreaLevel(Area area,
                                                                               int level) const {
  const WorldMeta* world = WorldOf(area);
  if (!world || world->shipLevelUpgrades.empty()) return nullptr;
  const int last = static_cast<int>(world->shipLevelUpgrades.size()) - 1;
  return &world->shipLevelUpgrades[static_cast<size_t>(Clamp(level, 0, last))];
}
const ShipLevelUpgrade* ZooAirshipUpgradeControllerBase::GetUpgradeAtLevelAndArea(int level,
                                                                                  Area area) const {
  const int last = GetAreaMaxUpgradeLevel(area);
  if (last > 0 && level <= last) return GetUpgradeAtAreaLevel(area, level);
  Log::Error("{}", last <= 0 ? "max level <= 0!" : "upgrade level too high!");
  return nullptr;
}

std::vector<GenusName> ZooAirshipUpgradeControllerBase::GetAnimalsUnlockedAtLevel(int level) {
  const ShipLevelUpgrade* upgrade = GetUpgradeAtLevel(level);
  const int last = GetAreaMaxUpgradeLevel(GetAreaAtLevel(level));
  if (!upgrade || upgrade->includedAnimals.empty() || last == 0) return {};
  if (level % (last + 1) == 0) return upgrade->includedAnimals;  // a world opens: all have as many
  return {upgrade->includedAnimals.back()};
}
std::vector<GenusName> ZooAirshipUpgradeControllerBase::GetNextAnimalsUnlocked() {
  return GetAnimalsUnlockedAtLevel(GetAirshipUpgradeLevel());
}

bool ZooAirshipUpgradeControllerBase::IsAnimalUnlocked(GenusName genus) {
  return std::any_of(areaUnlockOrder.begin(), areaUnlockOrder.end(), [&](Area area) {
    if (!IsAreaUnlocked(area)) return false;
    const ShipLevelUpgrade* upgrade = GetUpgradeAtAreaLevel(area, GetAreaUpgradeLevel(area));
    return upgrade && upgrade->IsAnimalIncluded(genus);
  });
}

int ZooAirshipUpgradeControllerBase::GetNextUpgradeCost() {
  return LevelSpawner::Instance()->GetNextUnlockCost(GetNextUpgrade(), LastUnlockedArea());
}
bool ZooAirshipUpgradeControllerBase::IsCurrentUpgradeReady(bool hasMoneyAsWell) {
  const ShipLevelUpgrade* next = GetNextUpgrade();
  return next && CheckUpgradeRequirements(*next) &&
         (!hasMoneyAsWell ||
          EconomyManager::Instance()->CheckIfCanMakePayment(GetNextUpgradeCost()));
}

}  // namespace game
