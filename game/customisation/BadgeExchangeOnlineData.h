#pragma once
#include <map>
#include <string>
#include <vector>

#include "game/core/economy/RewardType.h"
#include "game/core/online/OnlineDataBase.h"

namespace game {

struct BadgeExchangeItemData;

// Something that the badge shop sells for some days.
struct BadgeSpecialOnlineData {
  bool IsAvailable() const;  // from the start of its first day to the start of its last

  RewardType type = RewardType::None;
  std::string goodsId;
  int badgeCost = 0;
  int startTimeSeconds = 0, endTimeSeconds = 0;  // of the player's clock
};

// The badge shop as the servers want it:
//   {"open": "on", "special": [{"type": "Hat", "id": "hat_frog", "badge": "50",
//    "start_time": "20240101", "end_time": "20240108"}], "override": ["lion4,40"]}
class BadgeExchangeOnlineData : public OnlineDataBase {
 public:
  static BadgeExchangeOnlineData Create();

  bool IsSpecialItem(const BadgeExchangeItemData& row) const;  // sold as a special now or soon
  void Override(BadgeExchangeItemData& row) const;             // takes the servers' price, if any

  std::map<std::string, int> overrideCost;  // by goods
  std::vector<BadgeSpecialOnlineData> specialList;
  bool isGetOnlineData = false;  // there was a block
};

}  // namespace game
