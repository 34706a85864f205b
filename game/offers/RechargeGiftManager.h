#pragma once
#include "game/core/Singleton.h"

namespace game {

struct ProductData;

// Gifts for players who spend while it runs.
class RechargeGiftManager : public Singleton<RechargeGiftManager> {
  COMPONENT(RechargeGiftManager, Singleton<RechargeGiftManager>)
 public:
  void UpdateRechargeData(const ProductData& product);  // the player has paid for it
  bool IsCanPush();
  Routine OnZooTransitionPush();
  bool HasExpireGift();
  Routine OnGameStart();
  bool isRechargeToShopBuy = false;
  void OnZooTransition();
};

}  // namespace game
