#pragma once
#include <vector>

#include "game/daily_rewards/LuckyGiftData.h"

namespace game {

// Counts the draws, and gives something for so many of them. After the last gift it begins anew.
class LuckyGiftController {
 public:
  LuckyGiftController();
  void DoRewardBuff();  // a draw begins
  int GetCurrentArriveNnm() const { return rewardBuffCount; }
  void AddDebugRewardBuffCount(int num);

  // The one that waits for the player, or the next to come; null without gifts.
  LuckyGiftData* GetCurrentGiftData();
  bool IsReached(const LuckyGiftData& gift) const {
    return rewardBuffCount >= gift.rewardArriveCount;
  }
  bool HasGiftReward() const;          // one waits
  bool DoReward(LuckyGiftData& gift);  // false when it is not there to be taken
  void CheckAndResetReceiveStatus();   // also once all managers are there

 private:
  static void Tell();

  std::vector<LuckyGiftData> luckyGiftDatas;
  CloudInt rewardBuffCount{"LuckyGiftController_rewardBuffCount",
                           PersistenceType::HighestAndLatest};
};

}  // namespace game
