#pragma once
#include "game/events/SpecialEvent_PurchaseBase.h"

namespace game {

class SpecialEvent_PurchaseLasso : public SpecialEvent_PurchaseBase {
  COMPONENT(SpecialEvent_PurchaseLasso, SpecialEvent_PurchaseBase)
 public:
  void ShowSkills();  // what one buys

 protected:
  bool ShowGoods(Goods& goods) override;
  bool IsPurchased() const override;
  void Give() override;
};

}  // namespace game
