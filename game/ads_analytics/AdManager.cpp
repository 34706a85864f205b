#include "game/ads_analytics/AdManager.h"

namespace game {

FIELDS(AdManager)

}  // namespace game
