#pragma once
#include <functional>
#include <string>

#include "engine/core/Names.h"
#include "game/Game.h"
#include "game/platform/KaltoNxoProductData.h"

namespace game {

// What the service wants to become of the game.
NAMED_ENUM(KaltoNxoEventAction, ResumeGame, EndGame)

// The publisher's anti-addiction service: it knows who plays, and says how long minors may and how
// much they may spend. Its answers come to KaltoNxoAntiDelegate. One callback of each kind waits:
// a second request before the first answer takes its place.
struct KaltoNxoAntiAddiction {
  using Result = std::function<void(bool result, const std::string& content)>;
  using InitDelegate = Result;
  using BehaviorResultDelegate = Result;
  using VerifyPurchaseDelegate = Result;  // the content says why not
  using VerifyCertificationDelegate = std::function<void(KaltoNxoEventAction eventAction)>;
  using TimeLimitNotifyDelegate =
      std::function<void(KaltoNxoEventAction eventAction, int eventCode, const std::string& title,
                         const std::string& content)>;
  using PlayerDisconnectionDelegate =
      std::function<void(const std::string& title, const std::string& content)>;

  static void Init(InitDelegate initCallBack, TimeLimitNotifyDelegate timeLimitNotifyCallBack,
                   PlayerDisconnectionDelegate playerDisconnectionCallback);
  static void Init();  // once

  static void VerifyCertificationInfo(const std::string& accountId,
                                      VerifyCertificationDelegate callback);
  static void Online(BehaviorResultDelegate callback);  // the player's time runs from here on
  static void Offline(BehaviorResultDelegate callback);
  static void VerifyPurchase(double priceCent, const std::string& currency,
                             VerifyPurchaseDelegate callback);
  static void VerifyPurchaseYuan(double priceYuan, const std::string& currency,
                                 VerifyPurchaseDelegate callback);
  static void ReportProductReceiptYuan(const std::string& productId, ProductTypeEnum productType,
                                       double priceYuan, const std::string& currency,
                                       const std::string& orderId);
  static bool IsGuestUser();  // has not said yet who it is
};

}  // namespace game
