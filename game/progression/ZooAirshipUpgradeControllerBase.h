#pragma once
#include <optional>
#include <string>
#include <vector>

#include "engine/scene/Component.h"
#include "game/airships/ZooAirshipType.h"
#include "game/core/save/PersistentValue.h"
#include "game/run/Area.h"
#include "game/run/kinds/GenusName.h"

namespace game {

class AssetBundleMeta;
class WorldMeta;
enum class ContentDownloadStatus : int;
struct ShipLevelUpgrade;
struct UpgradeRequirement;

// How far one airship has come. It reaches its areas in their order and raises each to that area's
// last level. The ship's level counts all of it: the first stop of the first world is 0, and a
// player who still takes the lessons is at -1.
//
//   ZooAirshipUpgradeControllerBase.cpp  areas, levels and the animals they open
//   UpgradeRequirements.cpp              what a level asks for, and the sentences that say so
//   WorldDownloads.cpp                   areas that do not come with the game
class ZooAirshipUpgradeControllerBase : public Component {
  COMPONENT(ZooAirshipUpgradeControllerBase, Component)
 public:
  virtual void Initialise();
  virtual std::string GetCloudKeyUpgradeLevels() const;  // the area's name follows
  virtual std::string GetCloudKeyUnlockedWorld() const;

  ZooAirshipType airshipOwnerType = ZooAirshipType::REGULAR;
  std::vector<Area> areaUnlockOrder;

  // ---- areas
  virtual int AreaCount() const { return static_cast<int>(areaUnlockOrder.size()); }
  virtual Area ConvertIndexToArea(int index) const;  // None, and an error, when there is none
  virtual int ConvertAreaToIndex(Area area) const;   // -1: it never flies there
  bool IsUnlockableArea(Area area) const { return ConvertAreaToIndex(area) >= 0; }
  virtual bool IsAreaUnlocked(Area area);
  virtual void AreaToUnlock(Area) {}  // it was bought while this airship is in the zoo
  CloudInt& UnlockedAreaIdx();
  virtual int LastUnlockedAreaIdx();
  Area LastUnlockedArea() { return ConvertIndexToArea(LastUnlockedAreaIdx()); }
  int GetNextAreaIndex();  // the first that still has levels

  // ---- levels
  virtual int GetAreaUpgradeLevel(Area area);
  int GetAreaMaxUpgradeLevel(Area area) const;
  virtual void UpdateAreaLevel(int areaIndex, int level);  // the caller saves
  virtual int GetAirshipUpgradeLevel();
  virtual int GetAirshipMaxUpgradeLevel();             // one above the last
  int GetAirshipMaxUpgradeLevel(Area lastArea) const;  // one above the last of that area
  bool IsAtMaxUpgrade() { return GetAirshipUpgradeLevel() >= GetAirshipMaxUpgradeLevel() - 1; }
  Area GetAreaAtLevel(int level) const;
  // Of the world's enclosures, and of them and the ship together.
  int GetAreaEnclosureUpgradeLevel(Area area) const;
  int GetAreaEnclosureMaxUpgradeLevel(Area area) const;
  int GetAreaTotalUpgradeLevel(Area area) {
    return GetAreaEnclosureUpgradeLevel(area) + GetAreaUpgradeLevel(area);
  }
  int GetAreaTotalMaxUpgradeLevel(Area area) const {
    return GetAreaEnclosureMaxUpgradeLevel(area) + GetAreaMaxUpgradeLevel(area);
  }

  // ---- what levels bring and ask for; null where there is none
  const ShipLevelUpgrade* GetNextUpgrade();
  const ShipLevelUpgrade* GetPrevUpgrade();
  const ShipLevelUpgrade* GetUpgradeAtLevel(int level) const;
  const ShipLevelUpgrade* GetUpgradeAtAreaLevel(Area area, int level) const;  // the nearest
  const ShipLevelUpgrade* GetUpgradeAtLevelAndArea(int level, Area area) const;
  virtual std::vector<GenusName> GetAnimalsUnlockedAtLevel(int level);
  virtual std::vector<GenusName> GetNextAnimalsUnlocked();  // by the level just reached
  virtual bool IsAnimalUnlocked(GenusName genus);
  int GetNextUpgradeCost();  // coins, as the player pays them; 0 at the last level
  virtual bool IsCurrentUpgradeReady(bool hasMoneyAsWell);
  bool CheckUpgradeRequirements(const ShipLevelUpgrade& upgrade);
  bool CheckUpgradeRequirement(const UpgradeRequirement& requirement);
  // How much of it is there and how much is asked for; none when it can't be met now.
  struct Amount {
    int have, needed;
  };
  std::optional<Amount> GetRequirementAmount(const UpgradeRequirement& requirement);

  // ---- worlds that are downloaded
  virtual Routine DownloadMissingBundles();  // tells ZooAirshipManager::missingBundleStatus
  bool IsWorldDownloadRequired(Area area);
  Routine DownloadWorldContent(Area area);  // tells contentDownloadStatus
  ContentDownloadStatus contentDownloadStatus{};

  // Whether the days between two levels are reported: the publisher's SDK switches it on.
  CloudBool IsOpenUpgradeTimeAnalytic{"_isOpenUpgradeTimeAnalytic", PersistenceType::Latest};

 protected:
  AssetBundleMeta* MissingBundleOf(Area area);  // null: it is there, or not yet reached
  static WorldMeta* WorldOf(Area area);

 private:
  std::vector<CloudInt> areaUpgradeLevels;  // as saved, in the areas' order
  std::optional<CloudInt> _unlockedAreaIdx;
};

}  // namespace game
