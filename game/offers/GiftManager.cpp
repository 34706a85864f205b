#include "game/offers/GiftManager.h"

namespace game {

FIELDS(GiftManager)

}  // namespace game
