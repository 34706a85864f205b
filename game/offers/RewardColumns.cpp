#include "game/offers/RewardColumns.h"

#include "engine/core/Localisation.h"

namespace game {

std::string NameOf(RewardInfo& reward) {
  return reward.Type == RewardType::Coin ? Localisation::GroupedNumber(reward.RewardCount())
                                         : reward.GetRewardsDesc();
}

std::vector<RewardInfoRef> RewardColumns::Rewards() const {
  std::vector<RewardInfoRef> rewards;
  const auto each = [&](RewardType type, const std::vector<std::string>& goods) {
    for (const std::string& id : goods) rewards.push_back(RewardInfo::Create(type, id, 1));
  };
  const auto some = [&](RewardType type, int count) {
    if (count > 0) rewards.push_back(RewardInfo::Create(type, std::to_string(count), 1));
  };
  each(RewardType::Coin, coins);
  each(RewardType::Animal, animals);
  each(RewardType::Hat, hats);
  each(RewardType::UnlockArea, areas);
  some(RewardType::Energy, energy);
  some(RewardType::UnlockPoint, unlockPoints);
  some(RewardType::BossPresent, bossPresents);
  each(RewardType::UnlockLasso, lassos);
  return rewards;
}

}  // namespace game
