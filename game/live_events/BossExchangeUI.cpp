#include "game/live_events/BossExchangeUI.h"

#include <algorithm>

#include "game/core/GamePrefabsLoader.h"
#include "game/core/economy/RewardManager.h"
#include "game/live_events/BossRewardTypeGroupUI.h"

namespace game {

FIELDS(BossExchangeUI, contentTrans)

void BossExchangeUI::OnStart() {
  const auto rewards = RewardManager::Instance();
  RefreshRewardGroupView(rewards->rewardGroupsConfig());
  RefreshView(rewards->rewardDatas());
}

void BossExchangeUI::RefreshRewardGroupView(const std::vector<RewardGroupData>& groups) {
  for (const RewardGroupData& group : groups) {
    SceneObject* made =
        GamePrefabsLoader::LoadUiPrefabs("SpecialBoss/NewUI/BossRewardGroupUI", contentTrans.get());
    if (!made) return;
    const Ref<BossRewardTypeGroupUI> section = made->Get<BossRewardTypeGroupUI>();
    section->RefreshView(group);
    made->SetActive(false);  // until something is in it
    groupItemDict[{group.rewardType, group.eventOrGroupType}] = section;
  }
}

BossRewardTypeGroupUI* BossExchangeUI::GetBossRewardGroupUI(const RewardData& reward) const {
  for (const std::string& key : {reward.groupName, reward.parentGroupName, std::string("None")})
    if (const auto it = groupItemDict.find({reward.rewardType, key}); it != groupItemDict.end())
      return it->second.get();
  return nullptr;
}

static bool CanBeUsed(const RewardInfo& goods) { return goods.IsOfUse() && !goods.IsMaxLevel(); }
void BossExchangeUI::RefreshView(const std::vector<std::shared_ptr<RewardData>>& rewards) {
  for (const auto& reward : rewards) {
    const auto& goods = reward->rewardInfos;
    const bool isOffered =
        reward->enable &&
        std::all_of(goods.begin(), goods.end(), [](const auto& one) { return CanBeUsed(*one); });
    if (BossRewardTypeGroupUI* section = isOffered ? GetBossRewardGroupUI(*reward) : nullptr)
      section->AddRewardItem(reward);
  }
}

}  // namespace game
