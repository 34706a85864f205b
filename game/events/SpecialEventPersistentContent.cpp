#include "game/events/SpecialEventPersistentContent.h"

#include "game/core/save/Cloud.h"

namespace game {

CloudBool& SpecialEventPersistentContent::GetRewardUnlockState(const std::string& key) {
  return rewardUnlockStates.try_emplace(key, key, false, PersistenceType::Latest).first->second;
}

bool SpecialEventPersistentContent::IsRewardUnlocked(const std::string& key) {
  return !key.empty() && GetRewardUnlockState(key);
}

void SpecialEventPersistentContent::UnlockReward(const std::string& key, bool isNowSave) {
  if (key.empty() || GetRewardUnlockState(key)) return;
  GetRewardUnlockState(key) = true;
  if (isNowSave) Cloud::Provider().Storage.Save();
}

}  // namespace game
