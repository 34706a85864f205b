#pragma once
#include "game/events/SpecialEvent_PurchaseBase.h"
#include "game/run/Area.h"

namespace game {

// The way to a world, which is else bought for money or reached with many upgrades.
class SpecialEvent_PurchaseArea : public SpecialEvent_PurchaseBase {
  COMPONENT(SpecialEvent_PurchaseArea, SpecialEvent_PurchaseBase)
 public:
  // The reward's special id names the area. None: it means something else.
  static Area AreaOf(const SpecialEventReward& reward);

 protected:
  bool ShowGoods(Goods& goods) override;
  bool IsPurchased() const override;
  void Give() override;
};

}  // namespace game
