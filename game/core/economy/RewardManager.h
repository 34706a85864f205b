#pragma once
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "game/core/Singleton.h"
#include "game/core/economy/RewardData.h"

namespace game {

// All that features can give, by id and by group, and the way to give it.
class RewardManager : public Singleton<RewardManager> {
  COMPONENT(RewardManager, Singleton<RewardManager>)
 public:
  const std::vector<std::shared_ptr<RewardData>>& rewardDatas() const { return _rewardDatas; }
  const std::vector<RewardGroupData>& rewardGroupsConfig() const { return _rewardGroupsConfig; }
  RewardInfoRef GetRewardInfo(const std::string& goodsId) const;  // of the tables; null if missing
  RewardInfoRef GetReward(const std::string& rewardId);  // the one that the id itself describes
  std::vector<RewardInfoRef> GetRewards(const std::vector<std::string>& rewardOrGroupIds);

  // Gives them all, owned or not, and shows the screen of one.
  void HandleRewards(const std::string& sourceType, const std::vector<RewardInfoRef>& listInfo);
  // Gives those that the player has not yet.
  bool HandleRewards(const std::vector<RewardInfoRef>& rewardInfos, const std::string& source,
                     bool needSave);
  // The one whose screen is shown; null for none.
  static RewardInfoRef CheckTransition(const std::vector<RewardInfoRef>& rewards);

  SpriteRef GetRewardIcon(const RewardInfo* rewardInfo);
  SpriteRef GetRewardIcon(RewardType type, const std::string& goodsId);

 protected:
  void OnCreate() override;

 private:
  std::vector<std::shared_ptr<RewardData>> _rewardDatas;
  std::vector<RewardGroupData> _rewardGroupsConfig;
  std::map<std::string, std::vector<RewardInfoRef>> _rewardInfoGroupDict;   // by group
  std::map<std::string, RewardInfoRef> _rewardInfoDict;                     // of GetReward
  std::map<std::pair<RewardType, std::string>, SpriteRef> _rewardIconDict;  // empty: there is none
  std::map<std::string, RewardInfoRef> _rewardDict;                         // by goods
};

}  // namespace game
