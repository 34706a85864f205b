#pragma once
#include <string>

#include "game/Game.h"

namespace game {

// Which rewards of past events the player has.
class SpecialEventPersistentContent {
 public:
  bool IsRewardUnlocked(const std::string& key);
  void UnlockReward(const std::string& key, bool isNowSave);
};

}  // namespace game
