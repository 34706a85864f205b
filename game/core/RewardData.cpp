#include "game/core/RewardData.h"

#include "engine/core/Log.h"

namespace game {

std::shared_ptr<RewardData> RewardData::Create(const ConfigTable::Row&) {
  NotBuilt("RewardData::Create");
  return {};
}
std::vector<std::shared_ptr<RewardData>> RewardData::LoadRewardData() {
  NotBuilt("RewardData::LoadRewardData");
  return {};
}
std::string RewardData::title() const {
  NotBuilt("RewardData::title");
  return {};
}
SpriteRef RewardData::GetIcon() {
  NotBuilt("RewardData::GetIcon");
  return {};
}
bool RewardData::IsOwn() const {
  NotBuilt("RewardData::IsOwn");
  return {};
}
bool RewardData::HasAnimal() const {
  NotBuilt("RewardData::HasAnimal");
  return {};
}
bool RewardData::IsLock() const {
  NotBuilt("RewardData::IsLock");
  return {};
}
void RewardData::DoReward() const { NotBuilt("RewardData::DoReward"); }
std::string RewardData::GetLockedInfo() const {
  NotBuilt("RewardData::GetLockedInfo");
  return {};
}
std::vector<RewardGroupData> RewardGroupData::LoadBossRewardGroupData() {
  NotBuilt("RewardGroupData::LoadBossRewardGroupData");
  return {};
}
int RewardCalculations::rewardCoinBaseInOpenBuiness() {
  NotBuilt("RewardCalculations::rewardCoinBaseInOpenBuiness");
  return {};
}

}  // namespace game
