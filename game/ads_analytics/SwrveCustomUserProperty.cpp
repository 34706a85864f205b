#include "game/ads_analytics/SwrveCustomUserProperty.h"

#include "engine/core/Log.h"

namespace game {

void SwrveCustomUserProperty::AddUserPropertyValueByKey(const std::string&, int, PersistenceType) {
  NotBuilt("SwrveCustomUserProperty::AddUserPropertyValueByKey");
}

}  // namespace game
