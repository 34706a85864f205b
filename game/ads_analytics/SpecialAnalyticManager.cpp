#include "game/ads_analytics/SpecialAnalyticManager.h"

namespace game {

FIELDS(SpecialAnalyticManager)

}  // namespace game
