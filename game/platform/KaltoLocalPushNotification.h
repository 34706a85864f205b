#pragma once
#include <string>

#include "game/platform/AndroidCaller.h"

namespace game {

// What the phone shows while the game is closed. A key names a notification.
struct KaltoLocalPushNotification {
  static void PushNotification(const std::string& notificationKey, int notificationId,
                               int64_t alertTime,  // seconds from now
                               const std::string& title, const std::string& msg) {
    KaltoLocalPushNotificationAndroid.Call("pushNotification", notificationKey,
                                           std::to_string(notificationId),
                                           std::to_string(alertTime), title, msg);
  }
  static void CancelNotification(const std::string& notificationKey, int notificationId = 0) {
    KaltoLocalPushNotificationAndroid.Call("cancelNotification", notificationKey,
                                           std::to_string(notificationId));
  }
};

}  // namespace game
