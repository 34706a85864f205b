#include "game/store/VipManager.h"

namespace game {

FIELDS(VipManager)

}  // namespace game
