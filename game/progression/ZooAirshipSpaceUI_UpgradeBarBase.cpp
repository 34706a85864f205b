#include "game/progression/ZooAirshipSpaceUI_UpgradeBarBase.h"

#include "game/progression/ZooAirshipSpaceUI_UpgradePanel.h"

namespace game {

FIELDS(ZooAirshipSpaceUI_UpgradeBarBase, barTitle, upgradeDesc)
HANDLERS(ZooAirshipSpaceUI_UpgradeBarBase, SelectUpgrade)

void ZooAirshipSpaceUI_UpgradeBarBase::SetupUpgrades(ZooAirshipSpaceUI_UpgradePanel* panel) {
  airshipUpgradeUI = panel;
}
void ZooAirshipSpaceUI_UpgradeBarBase::SelectUpgrade() {
  if (airshipUpgradeUI) airshipUpgradeUI->SelectUpgrade(this);
}

}  // namespace game
