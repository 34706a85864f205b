#include "game/offers/RechargeGiftManager.h"

namespace game {

FIELDS(RechargeGiftManager)

}  // namespace game
