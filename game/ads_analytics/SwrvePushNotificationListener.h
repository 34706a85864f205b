#pragma once
#include <string>

#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

// Hears of the notices that campaigns send to the phone.
class SwrvePushNotificationListener : public Component {
  COMPONENT(SwrvePushNotificationListener, Component)
 public:
  void OnOpenedFromPushNotification(const std::string& notice);  // the player has tapped one
};

}  // namespace game
