#pragma once
#include <cmath>
#include <string>

#include "engine/core/Clock.h"
#include "engine/core/Digest.h"
#include "game/Game.h"

namespace game {

// What requests to the publisher's servers are signed with.
struct KaltoNetUtils {
  static std::string MD5(const std::string& text) { return Md5(text); }
  // Since 1970 UTC, to the nearest second or millisecond.
  static int64_t GetTimeStamp(bool inSeconds) {
    return std::llrint(static_cast<double>(Clock::UtcMicros()) / (inSeconds ? 1e6 : 1e3));
  }
};

}  // namespace game
