#include "game/airships/ZooAirshipSpaceUI_NoEnergyPanel.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(ZooAirshipSpaceUI_NoEnergyPanel)

void ZooAirshipSpaceUI_NoEnergyPanel::Show() {
  engine::NotBuilt("ZooAirshipSpaceUI_NoEnergyPanel::Show");
}

}  // namespace game
