#pragma once
#include <string>

#include "game/core/liveops/LiveOpsConstants.h"

namespace game {

// As which program the live operations are asked, and where they are.
struct LiveOpsInitConfig {
  std::string ReleaseRequestServerURL, DebugRequestServerURL;
  std::string SignatureWord;  // begins all that is signed; a secret of the service and the game
  std::string AppKey, AppVersion;
  game::StorePlatform StorePlatform = game::StorePlatform::Apple;
  std::string Channel;  // the Chinese shop's code; empty in the global edition
  std::string Country;
  bool IsOnDebug = false;

  const std::string& ServerURL() const {
    return IsOnDebug ? DebugRequestServerURL : ReleaseRequestServerURL;
  }
};

}  // namespace game
