#pragma once
#include "game/events/SpecialEvent_PurchaseBase.h"

namespace game {

class ChildrenDayDateInfo;

// The tokens of one day; its `cost` is what it gives.
class ChildrenDay_PurchaseSpecial : public SpecialEvent_PurchaseBase {
  COMPONENT(ChildrenDay_PurchaseSpecial, SpecialEvent_PurchaseBase)
 protected:
  bool ShowGoods(Goods& goods) override;
  bool IsPurchased() const override;
  bool IsLocked() const override;
  void Buy(SpecialEventBase& event) override;
  void UpdatePurchaseButtons() override;

 private:
  const ChildrenDayDateInfo* Slot() const;  // null in other events
};

}  // namespace game
