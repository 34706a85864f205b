#pragma once
#include <vector>

#include "engine/scene/Component.h"
#include "game/airships/ZooAirshipType.h"
#include "game/run/Area.h"
#include "game/run/kinds/GenusName.h"

namespace game {

struct ShipLevelUpgrade;

// How far one airship has come: its unlocked areas and the level reached in each.
class ZooAirshipUpgradeControllerBase : public Component {
  COMPONENT(ZooAirshipUpgradeControllerBase, Component)
 public:
  virtual bool IsCurrentUpgradeReady(bool hasMoneyAsWell);
  virtual Area ConvertIndexToArea(int index) const;
  virtual int ConvertAreaToIndex(Area area) const;  // -1: it never flies there
  ZooAirshipType airshipOwnerType = ZooAirshipType::REGULAR;

  virtual int AreaCount();  // that it can unlock
  virtual bool IsAreaUnlocked(Area area);
  virtual int LastUnlockedAreaIdx();
  virtual int GetAreaUpgradeLevel(Area area);
  virtual bool IsUnlockableArea(Area area) const;  // one that this airship flies to
  virtual int GetAirshipUpgradeLevel();
  virtual int GetAirshipMaxUpgradeLevel();
  virtual std::vector<GenusName> GetAnimalsUnlockedAtLevel(int level);
  virtual bool IsAnimalUnlocked(GenusName genus);
  virtual const ShipLevelUpgrade* GetNextUpgrade();  // null at the last level
  virtual Routine DownloadMissingBundles();

  virtual bool IsAtMaxUpgrade();
};

}  // namespace game
