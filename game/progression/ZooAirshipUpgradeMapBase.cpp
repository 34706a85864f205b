#include "game/progression/ZooAirshipUpgradeMapBase.h"

namespace game {

FIELDS(ZooAirshipUpgradeMapBase, enclosureAnticipationEffect, enclosureSpawnEffect,
       cameraPullOutDuration, popDelay, upgradeBar)

}  // namespace game
