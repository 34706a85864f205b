#pragma once
#include "game/core/save/PersistentValue.h"

namespace game {

// A privilege pack brings its coins and revives again on each of the six days after it was bought.
class GiftPrivilege {
 public:
  void Begin();  // the pack was bought
  bool IsWithInRewardTime() const { return DaysLeft() >= 0; }
  int DaysLeft() const;  // after today; below 0: it is over
  bool IsReady() const;  // today's can be taken
  bool Take();           // false: it was taken already

 private:
  static constexpr int rewardLimit = 7;  // days; the first pays nothing
  CloudInt rewardStart{"rewardStart", PersistenceType::HighestAndLatest};  // days since 1970
  CloudInt currentRewardGetTime{"currentRewardGetTime", PersistenceType::HighestAndLatest};
  // Counted, so that a clock that goes back and forth brings no more than was paid for.
  CloudInt rewardsTaken{"giftRewardsTaken", PersistenceType::HighestAndLatest};
};

}  // namespace game
