#include "game/offers/MapDiscountManager.h"

namespace game {

FIELDS(MapDiscountManager)

}  // namespace game
