#pragma once
#include "game/core/Singleton.h"

namespace game {

// Gifts for players who spend while it runs.
class RechargeGiftManager : public Singleton<RechargeGiftManager> {
  COMPONENT(RechargeGiftManager, Singleton<RechargeGiftManager>)
 public:
  bool IsCanPush();
  Routine OnZooTransitionPush();
  bool HasExpireGift();
  Routine OnGameStart();
  bool isRechargeToShopBuy = false;
  void OnZooTransition();
};

}  // namespace game
