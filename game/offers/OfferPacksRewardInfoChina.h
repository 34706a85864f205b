#pragma once
#include "game/core/economy/RewardInfo.h"

namespace game {

// A reward of a pack of the Chinese editions, where the way to pay may bring more coins.
class OfferPacksRewardInfoChina : public RewardInfo {
 public:
  explicit OfferPacksRewardInfoChina(const RewardInfo& reward) : RewardInfo(reward) {}
  void Handle(const std::string& sourceType, bool isTransition) override;
};

}  // namespace game
