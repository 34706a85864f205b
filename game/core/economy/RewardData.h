#pragma once
#include <memory>
#include <string>
#include <vector>

#include "game/core/LazySprite.h"
#include "game/core/economy/RewardInfo.h"

namespace game {

// A row of "Kalto/Config/RewardConfig": something that can be won or exchanged.
class RewardData {
 public:
  static std::shared_ptr<RewardData> Create(RewardData row);  // with what its cells mean
  static std::vector<std::shared_ptr<RewardData>> LoadRewardData();

  std::string title() const;
  SpriteRef GetIcon() const { return iconPath.Get(); }
  bool IsOwn() const;
  bool HasAnimal() const;
  bool IsLock() const;  // its animal would have no enclosure yet
  void DoReward() const;
  std::string GetLockedInfo() const;

  std::string id;
  bool enable = false;
  std::string titleKey, lockedDesc;
  std::string groupName, parentGroupName;  // the latter without digits: several groups share it
  LazySprite iconPath;
  int cost = 0;
  RewardType rewardType = RewardType::None;
  std::vector<std::string> rewards;  // the goods that it gives
  std::vector<RewardInfoRef> rewardInfos;
};
RECORD(RewardData, id, enable, titleKey, lockedDesc, groupName, iconPath, cost, rewardType, rewards)

// A row of "Kalto/Config/RewardGroupConfig".
struct RewardGroupData {
  static std::vector<RewardGroupData> LoadBossRewardGroupData();
  std::string titleKey, eventOrGroupType;
  RewardType rewardType = RewardType::None;
};
RECORD(RewardGroupData, titleKey, rewardType, eventOrGroupType)

// How many coins the zoo's business suggests as a reward.
struct RewardCalculations {
  static int rewardCoinBaseInOpenBuiness();
};

}  // namespace game
