#pragma once
#include <map>
#include <string>
#include <vector>

#include "engine/scene/Component.h"
#include "game/core/DateTime.h"
#include "game/core/save/PersistentValue.h"
#include "game/customisation/BadgeExchangeItemData.h"
#include "game/customisation/BadgeExchangeOnlineData.h"
#include "game/customisation/BadgeRewardItemData.h"
#include "game/run/Area.h"

namespace game {

enum class BadgeRefresh : int;

// The player's badges, what brings them, and what they buy. Others ask the BadgeManager, which also
// knows whether there are badges at all.
//
//   BadgeDataController.cpp  the badges
//   BadgeStock.cpp           the shop: animals and hats are drawn anew each day at three, and when
//                            the player asks for it; decorations are all there
class BadgeDataController : public Component {
  COMPONENT(BadgeDataController, Component)
 public:
  static constexpr int kDrawn = 2;  // animals, and hats, in the shop

  bool IsEnable() const;

  // ---- badges
  int BadgeCount() const { return badgeCount; }
  void EarnBadge(int badge, const std::string& sourceType);
  bool BadgePay(int count);  // or says that there are too few
  int GetRewardAmount(BadgeRewardType type, const std::string& eventId) const;  // 0: none
  void RewardByIap(const std::string& iapId);

  // ---- stops of the map, once each
  int GetMapUnlockRewardAmount(Area area, int areaLevel) const;
  bool IsMapReward(Area area, int areaLevel) const;
  void RewardByMapUnlock(Area area, int areaLevel);
  void RewardByAllMapUnlock();  // all that the airship has reached
  int GetAllMapUnlockRewardAmount() const;
  int MapUpdateRewardBadge = 0;  // of the last one; the notice about it takes it away

  // ---- the shop; a row may be null: an empty place
  using Rows = std::vector<const BadgeExchangeItemData*>;
  Rows GetCurrentShopList(RewardType type);
  std::vector<BadgeSpecialOnlineData> GetSpecialList(RewardType type) const;
  bool Exchange(const std::string& id);
  bool IsExclusive(const std::string& goodsId) const;

  BadgeRefresh GetRefreshType(RewardType type) const;
  void Refresh(RewardType type, bool useAd);
  int GetRefreshCost() const;      // coins
  int GetRefreshTimeLeft() const;  // seconds to the next day's goods
  void Debug_RefreshAllContent();

 protected:
  void OnCreate() override;

 private:
  struct Stop {
    Area area;
    int level;
  };
  static std::vector<Stop> StopsReached();
  const BadgeRewardItemData* GetRewardItem(BadgeRewardType type, const std::string& key) const;

  void LoadShop();
  Rows GetShopList(RewardType type, const std::vector<std::string>& ids = {}) const;
  bool CanBeDrawn(const BadgeExchangeItemData& row, RewardType type) const;
  void RefreshAll();
  void RefreshContent(RewardType type, int count, bool postEvent);
  void CountRefresh(RewardType type);

  BadgeExchangeOnlineData badgeExchangeOnlineData;
  std::vector<BadgeRewardItemData> rewardData;
  std::vector<BadgeExchangeItemData> exchangeData;

  CloudInt badgeCount{"BadgeDataController_badgeCount", PersistenceType::HighestAndLatest,
                      Merged::BySum};
  // "Savannah_0Savannah_1": the stops that were rewarded.
  CloudString badgeMapRewarded{"BadgeDataController_badgeMapRewarded", PersistenceType::Latest};
  // ",Animal,Hat": drawn anew for nothing, ever; and for a video, today.
  CloudString freeRefreshUsage{"BadgeDataController_freeRefreshUsage", PersistenceType::Latest};
  CloudString adsRefreshUsage{"BadgeDataController_adsRefreshUsage", PersistenceType::Latest};
  // "Animal,2|Hat,1|": how often today.
  CloudString payRefreshCount{"BadgeDataController_payRefreshCount", PersistenceType::Latest};
  CloudString nextRefreshTimer{"BadgeDataController_nextRefreshTimer", PersistenceType::Latest};
  // "|Animal,a01,a02|Hat,h01,h05": the goods drawn last.
  CloudString refreshResult{"BadgeDataController_refreshResult", PersistenceType::Latest};

  bool defaultSwitch = false;  // without a word of the servers
  std::map<std::string, int> refreshCounter;
  std::map<RewardType, Rows> shopList;
  DateTime nextRefreshTime;
};

}  // namespace game
