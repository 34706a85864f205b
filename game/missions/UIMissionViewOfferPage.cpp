#include "game/missions/UIMissionViewOfferPage.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(UIMissionViewOfferPage)

}  // namespace game
