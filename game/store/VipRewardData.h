#pragma once
#include <string>

#include "game/core/economy/RewardInfo.h"
#include "game/core/save/PersistentValue.h"

namespace game {

// A reward of a VIP level. How many coins it is follows the zoo until the level is reached, and
// stays the same from then on.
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
