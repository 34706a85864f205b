#include "game/ads_analytics/CustomAnalyticUtils.h"

namespace game {

FIELDS(CustomAnalyticUtils)

}  // namespace game
