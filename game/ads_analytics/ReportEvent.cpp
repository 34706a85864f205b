#include "game/ads_analytics/ReportEvent.h"

#include "game/ads_analytics/CustomAnalytic.h"
#include "game/ads_analytics/SwrveAnalyitcs.h"

namespace game {

void ReportEvent(const std::string& eventId, const std::string& key, const std::string& value) {
  SwrveAnalyitcs::CustomEventNew(eventId, key, value);
  CustomAnalytic::customEvent(eventId, key, value);
}

}  // namespace game
