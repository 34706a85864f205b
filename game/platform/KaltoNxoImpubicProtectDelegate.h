#pragma once
#include <string>

#include "engine/core/Json.h"
#include "game/Game.h"

namespace game {

// Takes the answers about minors, 9001 to 9009, out of those of the publisher's SDK.
struct KaltoNxoImpubicProtectDelegate {
  static void Callback(int flag, int resultCode, const std::string& msg, const Json& obj);
};

}  // namespace game
