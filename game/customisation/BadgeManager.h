#pragma once
#include <string>

#include "game/core/Singleton.h"
#include "game/run/Area.h"

namespace game {

// Badges, and the shop where they are spent.
class BadgeManager : public Singleton<BadgeManager> {
  COMPONENT(BadgeManager, Singleton<BadgeManager>)
 public:
  bool IsEnable() const;
  bool IsTutorialComplete() const;
  bool IsExclusive(const std::string& goodsId) const;  // only the badge shop has it
  int MapUpdateRewardBadge() const;  // badges for the map's last stop, not shown yet
  void ShowBadgeNoticeMapUpdate();
  void RewardByMapUnlock(Area area, int areaLevel);  // once for each stop
  bool BadgePay(int count);                          // or tells the player that there are too few
  void EarnBadge(int badge, const std::string& sourceType);
  void ShowRewardUI(int rewardCount, bool showGuide);
  Routine StartGameNotification();
};

}  // namespace game
