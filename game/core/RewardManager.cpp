#include "game/core/RewardManager.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(RewardManager)

RewardInfoRef RewardManager::GetRewardInfo(const std::string&) const {
  NotBuilt("RewardManager::GetRewardInfo");
  return {};
}
RewardInfoRef RewardManager::GetReward(const std::string&) {
  NotBuilt("RewardManager::GetReward");
  return {};
}
std::vector<RewardInfoRef> RewardManager::GetRewards(const std::vector<std::string>&) {
  NotBuilt("RewardManager::GetRewards");
  return {};
}
void RewardManager::HandleRewards(const std::string&, const std::vector<RewardInfoRef>&) {
  NotBuilt("RewardManager::HandleRewards");
}
bool RewardManager::HandleRewards(const std::vector<RewardInfoRef>&, const std::string&, bool) {
  NotBuilt("RewardManager::HandleRewards");
  return {};
}
RewardInfoRef RewardManager::CheckTransition(const std::vector<RewardInfoRef>&) {
  NotBuilt("RewardManager::CheckTransition");
  return {};
}
SpriteRef RewardManager::GetRewardIcon(const RewardInfo*) {
  NotBuilt("RewardManager::GetRewardIcon");
  return {};
}
SpriteRef RewardManager::GetRewardIcon(RewardType, const std::string&) {
  NotBuilt("RewardManager::GetRewardIcon");
  return {};
}
void RewardManager::OnCreate() {}

}  // namespace game
