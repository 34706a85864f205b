#include "game/ads_analytics/SwrveCustomUserProperty.h"

#include "engine/core/Log.h"

namespace game {

void SwrveCustomUserProperty::UpdateUserProperty(const std::string&, int, PersistenceType) {
  NotBuilt("SwrveCustomUserProperty::UpdateUserProperty");
}
void SwrveCustomUserProperty::ResetUserProperty(const std::string&, PersistenceType) {
  NotBuilt("SwrveCustomUserProperty::ResetUserProperty");
}
void SwrveCustomUserProperty::AddUserPropertyValueByKey(const std::string&, int, PersistenceType) {
  NotBuilt("SwrveCustomUserProperty::AddUserPropertyValueByKey");
}

int SwrveCustomUserProperty::GetAppTotalStartCount() {
  NotBuilt("SwrveCustomUserProperty::GetAppTotalStartCount");
  return 0;
}

void SwrveCustomUserProperty::InitUserUserProperty() {
  NotBuilt("SwrveCustomUserProperty::InitUserUserProperty");
}

}  // namespace game
