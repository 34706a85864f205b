#pragma once
#include <string>

#include "engine/core/Fields.h"
#include "game/Game.h"

namespace game {

// What brings badges: a stop of the map, a VIP level, a day at that level, something bought.
NAMED_ENUM(BadgeRewardType, None, Map, Vip, VipDaily, IAP)

// A row of "Kalto/Config/BadgeRewardData".
struct BadgeRewardItemData {
  std::string id;
  BadgeRewardType badgeRewardType = BadgeRewardType::None;
  std::string badgeEvent;  // "jungle_2", "vip_3" or the product's id
  int amount = 0;
};
RECORD(BadgeRewardItemData, id, badgeRewardType, badgeEvent, amount)

}  // namespace game
