#pragma once
#include "engine/ui/Text.h"
#include "game/Game.h"

namespace game {

class ZooAirshipSpaceUI_UpgradePanel;

// One upgrade that the player may choose for the space airship.
class ZooAirshipSpaceUI_UpgradeBarBase : public Component {
  COMPONENT(ZooAirshipSpaceUI_UpgradeBarBase, Component)
 public:
  virtual void SetupUpgrades(ZooAirshipSpaceUI_UpgradePanel* panel);
  virtual void SelectUpgrade();

 protected:
  Ref<Text> barTitle, upgradeDesc;

 private:
  Ref<ZooAirshipSpaceUI_UpgradePanel> airshipUpgradeUI;
};

}  // namespace game
