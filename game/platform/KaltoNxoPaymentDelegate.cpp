#include "game/platform/KaltoNxoPaymentDelegate.h"

#include "engine/core/Log.h"

namespace game {

void KaltoNxoPaymentDelegate::Callback(int flag, int /*resultCode*/, const Json& /*obj*/) {
  if (flag >= 2001 && flag <= 2014) NotBuilt("KaltoNxoPaymentDelegate::Callback");
}

}  // namespace game
