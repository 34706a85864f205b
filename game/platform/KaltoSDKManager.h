#pragma once
#include <string>

#include "engine/app/Device.h"
#include "game/core/Singleton.h"

namespace game {

// Starts the publisher's services with the game scene, if the splash has not done so, and answers
// what the phone can do.
class KaltoSDKManager : public Singleton<KaltoSDKManager> {
  COMPONENT(KaltoSDKManager, Singleton<KaltoSDKManager>)
 public:
  static bool HasNetwork() { return Device::networkReachable(); }
  static bool IsDebugDevice();  // of somebody who works on the game
  // Whether a list names that id: not merely a part of another one.
  static bool IsListed(const std::string& list, const std::string& id);
  static bool MoreGameAvailable();
  static bool SwitchKaltoGMG();  // the publisher has other games to show
  static bool IsHasDataGMG() { return true; }
  static void ShowMoreGame() {}
  static void CheckMoreGame() {}
  static bool isChineseSimplified();
  static bool isChineseLanguage();
  static void SetDebugLog(bool debug);  // notes and warnings too
  // Tells the services who plays; without a name it is this phone.
  static void SubmitUser(const std::string& playeId = "", const std::string& nickName = "");

  bool shownMoreGame = false, moreGameAvailable = false;

 protected:
  void OnCreate() override;
  void OnStart() override;
};

}  // namespace game
