#pragma once
#include <string>

#include "game/daily_rewards/BuffType.h"
#include "game/store/SubscribePlusType.h"

namespace game {

// Some prizes of the wheel do the same as subscriptions: how much one brings just now.
using Prizes = int (*)(BuffType);
int RunningPrize(BuffType type);
inline int NoPrize(BuffType) { return 0; }

// What the running subscriptions bring of a kind, in the player's words; empty without it.
std::string SubscribedEffect(SubscribePlusType type, Prizes prize);
// The same of what the player has without any subscription.
std::string OwnEffect(SubscribePlusType type, Prizes prize);

}  // namespace game
