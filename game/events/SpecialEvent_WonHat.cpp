#include "game/events/SpecialEvent_WonHat.h"

#include "game/screens/Goods.h"
#include "game/screens/PriceButton.h"

namespace game {

FIELDS(SpecialEvent_WonHat)

void SpecialEvent_WonHat::UpdatePurchaseButtons() {
  if (IsPurchased())
    goods().price->ShowOwned();
  else
    goods().price->ShowLocked(std::to_string(reward.cost));
}

}  // namespace game
