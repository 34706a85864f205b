#include "game/events/SpecialEventPersistentContent.h"

#include "engine/core/Log.h"

namespace game {

bool SpecialEventPersistentContent::IsRewardUnlocked(const std::string&) {
  NotBuilt("SpecialEventPersistentContent::IsRewardUnlocked");
  return {};
}
void SpecialEventPersistentContent::UnlockReward(const std::string&, bool) {
  NotBuilt("SpecialEventPersistentContent::UnlockReward");
}

}  // namespace game
