#pragma once
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "engine/scene/SceneObject.h"
#include "game/core/economy/RewardType.h"

namespace game {

class BossRewardTypeGroupUI;
class RewardData;
struct RewardGroupData;

// The page on which presents become rewards.
class BossExchangeUI : public Component {
  COMPONENT(BossExchangeUI, Component)
 public:
  void RefreshRewardGroupView(const std::vector<RewardGroupData>& groups);
  void RefreshView(const std::vector<std::shared_ptr<RewardData>>& rewards);

 protected:
  void OnStart() override;

 private:
  // By the reward's own group, by the one that it shares with others, or by its kind alone.
  BossRewardTypeGroupUI* GetBossRewardGroupUI(const RewardData& reward) const;
  Needed<Transform> contentTrans;
  std::map<std::pair<RewardType, std::string>, Ref<BossRewardTypeGroupUI>> groupItemDict;
};

}  // namespace game
