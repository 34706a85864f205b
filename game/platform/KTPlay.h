#pragma once
#include <functional>
#include <string>
#include <vector>

#include "engine/scene/Component.h"
#include "game/Game.h"

namespace game {

// The players' forum, as the phone offers it. Its object hears what happens there.
class KTPlay : public Component {
  COMPONENT(KTPlay, Component)
 public:
  struct Reward {
    std::string name, typeId;
    double value = 0;
  };
  using Call = std::function<void()>;
  using Switched = std::function<void(bool)>;

  static bool IsEnabled();
  static bool IsLoggedIn();
  static void SetNotificationEnabled(bool enabled);
  static void Show();
  static void ShowInterstitialNotification(const std::string& identifier);
  static void OpenDeepLink(const std::string& link);
  static void UpdateVipLevel(int level);
  static void LoginWithGameUser(const std::string& gameUserId);
  static void Listen();  // from now on the object below is told

  static inline Call viewAppeared, viewDisappeared, soundStart, soundStop, noticeFinished;
  static inline Switched activityStatusChanged, availabilityChanged;
  static inline std::function<void(const std::vector<Reward>&)> rewardsDispatched;
  static inline std::function<void(const std::string& link)> deepLink;
  // Without a user it has failed, and the code says why.
  static inline std::function<void(const std::string& userId, int code, const std::string& why)>
      loggedIn;

  void OnForumMessage(const std::string& message);
};

}  // namespace game
