#include "game/run/UpgradeFlashReferences.h"

namespace game {

FIELDS(UpgradeFlashReferences, upgradeItems)

}  // namespace game
