#include "game/airships/ZooAirshipCannon.h"

namespace game {

FIELDS(ZooAirshipCannon, cannonLaunchParent, animator)

void ZooAirshipCannon::Launch() {
  if (animator) animator->SetTrigger("launchGame");
}

}  // namespace game
