#pragma once
#include "game/core/Singleton.h"

namespace game {

// Gifts for players who spend while it runs.
class RechargeGiftManager : public Singleton<RechargeGiftManager> {
  COMPONENT(RechargeGiftManager, Singleton<RechargeGiftManager>)
 public:
  void OnZooTransition();
};

}  // namespace game
