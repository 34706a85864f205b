#pragma once
#include <map>
#include <string>

#include "game/core/save/PersistentValue.h"

namespace game {

// Which rewards of events the player has.
class SpecialEventPersistentContent {
 public:
  // The regular airship's cannon wears a statue.
  static constexpr const char* rewardKey_1YrAnniversary = "specialEventReward_1YrAnniversary";

  static std::string KeyOf(const std::string& id) { return "specialEventReward_" + id; }

  bool IsRewardUnlocked(const std::string& key);
  void UnlockReward(const std::string& key, bool isNowSave);

 private:
  CloudBool& GetRewardUnlockState(const std::string& key);
  std::map<std::string, CloudBool> rewardUnlockStates;
};

}  // namespace game
