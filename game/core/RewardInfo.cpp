#include "game/core/RewardInfo.h"

#include "engine/core/Log.h"

namespace game {

RewardInfoRef RewardInfo::Create(const std::string&) {
  NotBuilt("RewardInfo::Create");
  return {};
}
RewardInfoRef RewardInfo::Create(RewardType, const std::string&, int) {
  NotBuilt("RewardInfo::Create");
  return {};
}
RewardInfoRef RewardInfo::Create(const std::string&, const std::string&, int) {
  NotBuilt("RewardInfo::Create");
  return {};
}
bool RewardInfo::Init(const std::string&) {
  NotBuilt("RewardInfo::Init");
  return {};
}
void RewardInfo::InitRewardInfo(const std::string&) { NotBuilt("RewardInfo::InitRewardInfo"); }
void RewardInfo::Handle(const std::string&, bool) { NotBuilt("RewardInfo::Handle"); }
bool RewardInfo::IsOwn() {
  NotBuilt("RewardInfo::IsOwn");
  return {};
}
std::string RewardInfo::GetRewardsDesc() {
  NotBuilt("RewardInfo::GetRewardsDesc");
  return {};
}
bool RewardInfo::IsMaxLevel() const {
  NotBuilt("RewardInfo::IsMaxLevel");
  return {};
}
SpriteRef RewardInfo::GetIcon() {
  NotBuilt("RewardInfo::GetIcon");
  return {};
}
std::string RewardInfo::GetAreaDesc(Area) {
  NotBuilt("RewardInfo::GetAreaDesc");
  return {};
}
int RewardInfo::RewardCount() const {
  NotBuilt("RewardInfo::RewardCount");
  return {};
}
int RewardInfo::GetCoinNumber() const {
  NotBuilt("RewardInfo::GetCoinNumber");
  return {};
}
int RewardInfo::GetEnergyNumber() const {
  NotBuilt("RewardInfo::GetEnergyNumber");
  return {};
}
int RewardInfo::hatIndex() {
  NotBuilt("RewardInfo::hatIndex");
  return {};
}
RewardType RewardInfoUtils::ParseType(const std::string&) {
  NotBuilt("RewardInfoUtils::ParseType");
  return {};
}
std::string RewardInfoUtils::ParseGoodsId(RewardInfo&, RewardType, const std::string&) {
  NotBuilt("RewardInfoUtils::ParseGoodsId");
  return {};
}

}  // namespace game
