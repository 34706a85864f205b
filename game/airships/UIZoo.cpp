#include "game/airships/UIZoo.h"

namespace game {

FIELDS(UIZoo, upgradeMapRoot, mapScreenGroup, upgradeBar, upgradeBarText)

}  // namespace game
