#pragma once
#include <memory>
#include <string>
#include <vector>

#include "game/core/ConfigTable.h"
#include "game/core/economy/RewardInfo.h"

namespace game {

// A row of "Kalto/Config/RewardConfig": something that can be won or exchanged. Its columns are
// id, enable, titleKey, lockedDesc, groupName, iconPath, cost, rewardType and the goods, separated
// by |.
class RewardData {
 public:
  static std::shared_ptr<RewardData> Create(const ConfigTable::Row& row);
  static std::vector<std::shared_ptr<RewardData>> LoadRewardData();

  std::string title() const;
  SpriteRef GetIcon();
  bool IsOwn() const;
  bool HasAnimal() const;
  bool IsLock() const;  // its animal would have no enclosure yet
  void DoReward() const;
  std::string GetLockedInfo() const;

  std::string id;
  bool enable = false;
  std::string titleKey, lockedDesc;
  std::string groupName, parentGroupName;  // the latter without digits: several groups share it
  std::string iconPath;
  int cost = 0;
  RewardType rewardType = RewardType::None;
  std::vector<RewardInfoRef> rewardInfos;

 private:
  SpriteRef icon;
};

// A row of "Kalto/Config/RewardGroupConfig": titleKey, rewardType, eventOrGroupType.
struct RewardGroupData {
  static std::vector<RewardGroupData> LoadBossRewardGroupData();
  std::string titleKey, eventOrGroupType;
  RewardType rewardType = RewardType::None;
};

// How many coins the zoo's business suggests as a reward.
struct RewardCalculations {
  static int rewardCoinBaseInOpenBuiness();
};

}  // namespace game
