#include "game/customisation/BadgeManager.h"

namespace game {

FIELDS(BadgeManager)

}  // namespace game
