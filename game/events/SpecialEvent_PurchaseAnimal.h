#pragma once
#include "game/events/SpecialEvent_PurchaseBase.h"

namespace game {

class SpecialEvent_PurchaseAnimal : public SpecialEvent_PurchaseBase {
  COMPONENT(SpecialEvent_PurchaseAnimal, SpecialEvent_PurchaseBase)
 protected:
  bool ShowGoods(Goods& goods) override;
  bool IsPurchased() const override;
  bool IsLocked() const override;
  void TellWhyLocked() override;
  void Give() override;
};

}  // namespace game
