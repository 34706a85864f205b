#include "game/ads_analytics/SpecialAnalyticManager.h"

#include "engine/core/Log.h"
namespace game {

FIELDS(SpecialAnalyticManager)

void SpecialAnalyticManager::MissionOnBegin() {
  NotBuilt("SpecialAnalyticManager::MissionOnBegin");
}

}  // namespace game
