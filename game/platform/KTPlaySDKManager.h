#pragma once
#include <functional>

#include "game/core/Singleton.h"

namespace game {

// The players' forum and its rewards.
class KTPlaySDKManager : public Singleton<KTPlaySDKManager> {
  COMPONENT(KTPlaySDKManager, Singleton<KTPlaySDKManager>)
 public:
  bool isDeepLink = false;  // a link has led into the game
  void ShowKTPlay();
  // `call` runs when a link leads into the game before it has been entered.
  void StartDeepLinkNotification(bool tutorialComplete, std::function<void()> call);
  void SetNotificationEnabled(bool enabled);
};

}  // namespace game
