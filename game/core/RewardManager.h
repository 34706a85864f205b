#pragma once
#include "game/core/Singleton.h"

namespace game {

// The rewards that features can give, and their groups.
class RewardManager : public Singleton<RewardManager> {
  COMPONENT(RewardManager, Singleton<RewardManager>)
};

}  // namespace game
