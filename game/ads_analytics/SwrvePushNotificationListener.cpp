#include "game/ads_analytics/SwrvePushNotificationListener.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(SwrvePushNotificationListener)
HANDLERS(SwrvePushNotificationListener, OnOpenedFromPushNotification)

void SwrvePushNotificationListener::OnOpenedFromPushNotification(const std::string&) {
  Log::Info("SwrvePushNotificationListener -> OnOpenedFromPushNotification() : Android");
}

}  // namespace game
