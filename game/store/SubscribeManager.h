#pragma once
#include "game/core/Singleton.h"
#include "game/store/SubscribePlusType.h"

namespace game {

// The player's subscriptions.
class SubscribeManager : public Singleton<SubscribeManager> {
  COMPONENT(SubscribeManager, Singleton<SubscribeManager>)
 public:
  bool IsSupportAddValueByType(SubscribePlusType type) const;
  int GetSubscribeAddValueByType(SubscribePlusType type) const;  // percent; 0 without one
};

}  // namespace game
