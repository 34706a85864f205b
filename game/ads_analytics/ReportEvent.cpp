#include "game/ads_analytics/ReportEvent.h"

#include "game/ads_analytics/CustomAnalytic.h"
#include "game/ads_analytics/SwrveAnalyitcs.h"
#include "game/ads_analytics/SwrveTutorialConstants.h"
#include "game/ads_analytics/SwrveTutorialNewConstants.h"
#include "game/progression/npsManager.h"

namespace game {

void ReportEvent(const std::string& eventId, const std::string& key, const std::string& value) {
  SwrveAnalyitcs::CustomEventNew(eventId, key, value);
  CustomAnalytic::customEvent(eventId, key, value);
}

void ReportLesson(const std::string& step, const std::string& newStep) {
  using Old = SwrveTutorialConstants;
  using New = SwrveTutorialNewConstants;
  SwrveAnalyitcs::CustomEventNew(Old::TUTORIAL_COMPLETION, Old::STEP, step);
  if (!npsManager::IsActive()) return;
  SwrveAnalyitcs::CustomEventNew(New::TUTORIAL_COMPLETION, New::STEP, newStep);
  CustomAnalytic::customEvent(New::TUTORIAL_NORMAL_COMPLETION, New::STEP, newStep);
}

}  // namespace game
