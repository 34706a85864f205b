#pragma once
#include <string>

#include "engine/core/Fields.h"
#include "game/core/LazySprite.h"

namespace game {

// Something that a subscription brings, as its screen shows it: a line of
// "Kalto/Config/SubscribeRewardItemData".
struct SubscribeRewardItemData {
  std::string rewardType;  // of the subscriptions that show it
  LazySprite icon;
  std::string rewardTitle, rewardDescribe;  // terms
  bool notWithNodes = false;                // the node progression has its own prices
};
RECORD(SubscribeRewardItemData, rewardType, icon, rewardTitle, rewardDescribe, notWithNodes)

}  // namespace game
