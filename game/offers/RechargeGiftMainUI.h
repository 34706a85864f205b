#pragma once
#include "game/offers/OfferWindow.h"

namespace game {

// The gift for players who spend: what it holds, and what earns it.
class RechargeGiftMainUI : public OfferWindow {
  COMPONENT(RechargeGiftMainUI, OfferWindow)
 public:
  void OnRewardClick();
  void OnGoShopClick();

 protected:
  void RefreshView() override;
  int GetRemainingTime() override;
  void OnTimeOver() override;

 private:
  bool expired = false;
  Needed<SceneObject> gifts, line;  // the list, and the template of its lines
  Needed<Text> tips, waits;         // what earns it; that an animal has no home yet
  Needed<SceneObject> take, toShop;
};

}  // namespace game
