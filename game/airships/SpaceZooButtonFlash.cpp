#include "game/airships/SpaceZooButtonFlash.h"

#include "game/airships/ZooAirshipManager.h"
#include "game/core/Helper2D.h"
#include "game/core/economy/EnergyManager.h"
#include "game/progression/npsManager.h"

namespace game {

FIELDS(SpaceZooButtonFlash)

void SpaceZooButtonFlash::OnEnable() {
  const auto energy = EnergyManager::Instance();
  const int left = energy->Energy().Value();
  const bool inSpace = ZooAirshipManager::Instance()->lastAirshipLoaded == ZooAirshipType::SPACE;
  if (!npsManager::IsActive() && (inSpace ? left <= 0 : left >= energy->energyMaximum))
    Helper2D::FlashOnEnable(this);
  else
    Helper2D::StopFlash(this);
}

}  // namespace game
