#pragma once
#include <vector>

#include "game/Game.h"
#include "game/progression/ShipLevelUpgrade.h"

namespace game {

// An amount that takes the place of what a world's level asks for.
struct ShipUpgradeTermReplaceModel {
  Area area = Area::None;
  int updateLevel = 0;                    // of the world, from 0
  UpgradeRequirement upgradeRequirement;  // which one, by its type, and the new amount
};
RECORD(ShipUpgradeTermReplaceModel, area, updateLevel, upgradeRequirement)

// Makes some levels of the worlds easier to reach in the global edition.
class ShipUpgradeTermReplace : public Component {
  COMPONENT(ShipUpgradeTermReplace, Component)
 protected:
  void OnStart() override;

 private:
  static void Replace(const ShipUpgradeTermReplaceModel& model);
  std::vector<ShipUpgradeTermReplaceModel> shipUpgradeTermReplaceList;
};

}  // namespace game
