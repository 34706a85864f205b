#include "game/progression/ShipUpgradeTermReplace.h"

#include <algorithm>

#include "engine/core/Log.h"
#include "game/core/KaltoLocalization.h"
#include "game/progression/ZooAirshipUpgradeControllerRegular.h"
#include "game/progression/ZooAirshipUpgradeManager.h"
#include "game/run/WorldManager.h"
#include "game/run/WorldMeta.h"

namespace game {

FIELDS(ShipUpgradeTermReplace, shipUpgradeTermReplaceList)

void ShipUpgradeTermReplace::OnStart() {
  if (KaltoLocalization::IsChinaChannel() ||
      !dynamic_cast<ZooAirshipUpgradeControllerRegular*>(
          ZooAirshipUpgradeManager::Instance()->FindActiveUpgradeController()))
    return;
  for (const ShipUpgradeTermReplaceModel& model : shipUpgradeTermReplaceList) Replace(model);
}

void ShipUpgradeTermReplace::Replace(const ShipUpgradeTermReplaceModel& model) {
  WorldMeta* world = WorldManager::Instance()->GetWorldMetaByArea(model.area);
  if (!world) return;
  const auto level = static_cast<size_t>(model.updateLevel);
  if (level >= world->shipLevelUpgrades.size())
    return Log::Error("{} has no level {}", ToString(model.area), model.updateLevel);
  auto& asked = world->shipLevelUpgrades[level].requirements;
  const auto same = std::find_if(asked.begin(), asked.end(), [&](const UpgradeRequirement& r) {
    return r.type == model.upgradeRequirement.type;
  });
  if (same != asked.end()) same->availableFloat = model.upgradeRequirement.availableFloat;
}

}  // namespace game
