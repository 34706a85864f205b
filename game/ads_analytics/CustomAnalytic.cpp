#include "game/ads_analytics/CustomAnalytic.h"

#include "engine/core/Log.h"

namespace game {

void CustomAnalytic::customEvent(const std::string&, const std::string&, const std::string&) {
  engine::NotBuilt("CustomAnalytic::customEvent");
}

void CustomAnalytic::CustomEventAppsflyer(const std::string&, const std::string&,
                                          const std::string&) {
  engine::NotBuilt("CustomAnalytic::CustomEventAppsflyer");
}

}  // namespace game
