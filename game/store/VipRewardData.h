#pragma once
#include <optional>
#include <string>

#include "game/core/economy/RewardInfo.h"
#include "game/core/save/PersistentValue.h"

namespace game {

// What a VIP level brings. Coins follow the zoo until the level is reached, and stay so then.
class VipRewardData : public RewardInfo {
 public:
  VipRewardData(RewardType type, const std::string& goodsId, int count, const std::string& vipId);
  int GetCoinValue() const;  // 0: it is no coins
  void SetCoinNumberWhenUnlocked();
  void DoReward();

 private:
  CloudInt coinNumberWhenUnlocked;
};

}  // namespace game
