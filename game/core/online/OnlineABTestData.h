#pragma once
#include <optional>
#include <string>

#include "engine/core/Json.h"
#include "game/Game.h"

namespace game {

// The test that puts every player into one of five groups.
struct OnlineABTestData {
  bool enable = false;     // only a small "on" switches it on
  std::string percentage;  // of the players, for each group: "20,30,50"
  std::string funLable;    // what is being tested: "iap,mission"

  static std::optional<OnlineABTestData> Create(const Json& dictionary);  // none without an object
};

}  // namespace game
