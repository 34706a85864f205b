/*
 * Writes what a player shares as JSON text, which KaltoNxoUtils::Share hands to the native SDK.
 * The keys are the field names, and empty texts are written as they are, not as null.
 */
#include "game/platform/KaltoNxoShareInfo.h"

#include <nlohmann/json.hpp>

namespace game {

std::string KaltoNxoShareInfo::toJson() const {
  return Json{{"snsType", snsType},
              {"title", title},
              {"desc", desc},
              {"image", image},
              {"url", url},
              {"qrLogo", qrLogo},
              {"qrText", qrText},
              {"qrTextX", qrTextX},
              {"qrImageX", qrImageX},
              {"gameLogo", gameLogo},
              {"gameLogoX", gameLogoX},
              {"composite", composite}}
      .dump();
}

}  // namespace game
