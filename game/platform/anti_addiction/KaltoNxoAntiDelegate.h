#pragma once
#include <string>

#include "engine/scene/Component.h"
#include "game/platform/anti_addiction/KaltoNxoAntiAddiction.h"

namespace game {

// Where the anti-addiction service sends its answers, as JSON texts. They don't say which request
// they belong to. Whether a purchase is allowed is therefore answered on an object of its own each
// time: an answer that comes late, or twice, never speaks for another purchase.
class KaltoNxoAntiDelegate : public Component {
  COMPONENT(KaltoNxoAntiDelegate, Component)
 public:
  static constexpr const char* kObjectName = "KaltoNxoAntiAddictionSDK";
  static constexpr const char* SdkMethodName = "KaltoNxoSDKCallBackResult";

  static KaltoNxoAntiDelegate& Instance();  // made on first use; outlives the scenes
  // Takes the place of the one that waits for an earlier purchase.
  static KaltoNxoAntiDelegate& ForPurchase(KaltoNxoAntiAddiction::VerifyPurchaseDelegate callback);
  std::string SdkObjectName() const { return name(); }
  void KaltoNxoSDKCallBackResult(const std::string& result);

  KaltoNxoAntiAddiction::InitDelegate initDelegate;
  KaltoNxoAntiAddiction::TimeLimitNotifyDelegate timeLimitNotifyDelegate;
  KaltoNxoAntiAddiction::PlayerDisconnectionDelegate playerDisconnectionDelegate;
  KaltoNxoAntiAddiction::VerifyCertificationDelegate certificationDelegate;
  KaltoNxoAntiAddiction::VerifyPurchaseDelegate verifyPurchaseDelegate;
  KaltoNxoAntiAddiction::BehaviorResultDelegate behaviorResultDelegate;
  bool initialized = false;

 protected:
  void OnCreate() override;
};

}  // namespace game
