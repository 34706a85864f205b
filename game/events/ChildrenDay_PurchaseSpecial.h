#pragma once
#include "engine/scene/Transform.h"
#include "game/events/SpecialEvent_PurchaseBase.h"

namespace game {

class ChildrenDayDateInfo;

// The tokens of one day; its `cost` is what it gives.
class ChildrenDay_PurchaseSpecial : public SpecialEvent_PurchaseBase {
  COMPONENT(ChildrenDay_PurchaseSpecial, SpecialEvent_PurchaseBase)
 public:
  void Sort() override;  // today comes first, days that are over last
  bool IsWithinReach() const override { return false; }  // the event tells of its presents itself

 protected:
  void OnStart() override;
  bool ShowGoods(Goods& goods) override;
  bool IsPurchased() const override;
  void Buy(SpecialEventBase& event) override;
  void UpdatePurchaseButtons() override;

 private:
  const ChildrenDayDateInfo* Slot() const;  // null in other events
};

}  // namespace game
