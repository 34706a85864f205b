#pragma once
#include <optional>
#include <string>
#include <vector>

#include "game/platform/KaltoNxoConstants.h"

namespace game {

// What the publisher's SDK has to know before it starts.
struct KaltoNxoInitConfig {
  using List = std::optional<std::vector<std::string>>;
  std::string AppKey, RegionCode;
  std::optional<game::GameType> GameType;
  // The values that the analytics' own dimensions and currencies can take.
  List GACustomDimensions01, GACustomDimensions02, GACustomDimensions03;
  List GAResourceCurrencies, GAResourceItemTypes;
  std::optional<std::string> AppsflyerCustomUserId;

  std::string toJson() const;
};

}  // namespace game
