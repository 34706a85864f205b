#pragma once
#include "game/events/SpecialEvent_PurchaseBase.h"

namespace game {

class SpecialEvent_PurchaseDecoration : public SpecialEvent_PurchaseBase {
  COMPONENT(SpecialEvent_PurchaseDecoration, SpecialEvent_PurchaseBase)
 protected:
  bool ShowGoods(Goods& goods) override;
  bool IsPurchased() const override;
  bool IsLocked() const override;
  void TellWhyLocked() override;
  void Give() override;
};

}  // namespace game
