#pragma once
#include "engine/core/Json.h"
#include "game/Game.h"

namespace game {

// Takes the payment service's answers, 2001 to 2014, out of those of the publisher's SDK.
struct KaltoNxoPaymentDelegate {
  static void Callback(int flag, int resultCode, const Json& obj);
};

}  // namespace game
