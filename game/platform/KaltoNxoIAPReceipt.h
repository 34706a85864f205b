#pragma once
#include <string>

#include "engine/core/Json.h"
#include "game/Game.h"

namespace game {

// What proves a payment to the shop. Empty where the shop sent none. Never log one.
struct KaltoNxoIAPReceipt {
  std::string channelProductId;
  std::string purchaseData, signature;                    // Android
  std::string transactionIdentifier, transactionReceipt;  // iOS

  // Both throw when the value is something else than a receipt.
  static KaltoNxoIAPReceipt CreateReveipt_android(const Json& value);  // an object
  static KaltoNxoIAPReceipt CreateReveip_ios(const Json& value);       // or an object's text
};

}  // namespace game
