#include "game/platform/PrivacyPolicyManager.h"

#include "engine/core/Log.h"

namespace game {

void PrivacyPolicyManager::CheckPrivacyPolicy() {
  engine::NotBuilt("PrivacyPolicyManager::CheckPrivacyPolicy");
}
bool PrivacyPolicyManager::IsPrivacyPolicyFinish() {
  engine::NotBuilt("PrivacyPolicyManager::IsPrivacyPolicyFinish");
  return true;
}

}  // namespace game
