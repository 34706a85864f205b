#pragma once
#include "game/events/SpecialEvent_PurchaseHat.h"

namespace game {

// A hat that comes by itself once there are enough tokens, and takes none.
class SpecialEvent_WonHat : public SpecialEvent_PurchaseHat {
  COMPONENT(SpecialEvent_WonHat, SpecialEvent_PurchaseHat)
 public:
  void Sort() override {}

 protected:
  void Buy(SpecialEventBase&) override {}
  void UpdatePurchaseButtons() override;
};

}  // namespace game
