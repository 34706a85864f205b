#include "game/store/PromotionIAPManager.h"

namespace game {

FIELDS(PromotionIAPManager)

}  // namespace game
