#pragma once
#include "game/events/SpecialEvent_PurchaseBase.h"

namespace game {

class SpecialEvent_PurchaseHat : public SpecialEvent_PurchaseBase {
  COMPONENT(SpecialEvent_PurchaseHat, SpecialEvent_PurchaseBase)
 protected:
  bool ShowGoods(Goods& goods) override;
  bool IsPurchased() const override;
  void Give() override;
};

}  // namespace game
