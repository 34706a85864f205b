#include "game/platform/KaltoNxoImpubicProtectDelegate.h"

#include "engine/core/Log.h"

namespace game {

void KaltoNxoImpubicProtectDelegate::Callback(int flag, int /*resultCode*/,
                                              const std::string& /*msg*/, const Json& /*obj*/) {
  if (flag >= 9001 && flag <= 9009) NotBuilt("KaltoNxoImpubicProtectDelegate::Callback");
}

}  // namespace game
