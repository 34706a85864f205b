#include "game/store/ShopManager.h"

namespace game {

FIELDS(ShopManager)

}  // namespace game
