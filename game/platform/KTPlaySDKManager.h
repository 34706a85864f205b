#pragma once
#include <functional>
#include <string>

#include "game/core/Singleton.h"

namespace game {

// The players' forum and its rewards.
class KTPlaySDKManager : public Singleton<KTPlaySDKManager> {
  COMPONENT(KTPlaySDKManager, Singleton<KTPlaySDKManager>)
 public:
  bool isDeepLink = false;        // a link has led into the game
  static std::string KTUserID();  // the player's at the forum; kept on this phone
  static void SetKTUserID(const std::string& id);
  static bool IsDebugKTUser();  // works on the game
  void ShowKTPlay();
  bool KTPlayEnable() const;  // for this player
  void OpenVideoDeepLink(const std::string& deeplinkId);
  void OpenDeepLink(const std::string& ktplayDeeplink);
  // `call` runs when a link leads into the game before it has been entered.
  void StartDeepLinkNotification(bool tutorialComplete, std::function<void()> call);
  void SetNotificationEnabled(bool enabled);
  void GoToShop(const std::string& page);  // opens the store there
};

}  // namespace game
