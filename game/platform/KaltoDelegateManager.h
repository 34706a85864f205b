#pragma once
#include "game/core/Singleton.h"

namespace game {

// Starts the publisher's services, once the player has been asked for consent, and tells each
// answer of theirs to the manager that waits for it.
class KaltoDelegateManager : public KaltoSingleton<KaltoDelegateManager> {
  COMPONENT(KaltoDelegateManager, KaltoSingleton<KaltoDelegateManager>)
 public:
  static void Init() { Instance()->Begin(); }                          // once
  static bool IsInitializeSuccess() { return Instance()->isInit; }     // nothing goes on before
  static bool IsWhitePackage() { return Instance()->isWhitePackage; }  // built without the services

 private:
  void Begin();
  void SetDelegates() const;
  void AskForConsent(const std::string& appKey, const std::string& regionCode);
  void InitSdkAndStartGame(const std::string& appKey, const std::string& regionCode);

  bool isInit = false, isWhitePackage = false;
  bool hasBegun_ = false;  // the player may take a while to answer
};

}  // namespace game
