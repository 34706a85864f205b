#pragma once
#include "game/events/SpecialEvent_PurchaseBase.h"

namespace game {

// The statue that the regular airship's cannon wears from then on.
class SpecialEvent_PurchaseStatue : public SpecialEvent_PurchaseBase {
  COMPONENT(SpecialEvent_PurchaseStatue, SpecialEvent_PurchaseBase)
 public:
  static constexpr const char* kId = "statue";

 protected:
  bool ShowGoods(Goods& goods) override;
  bool IsPurchased() const override;
  void Give() override;
};

}  // namespace game
