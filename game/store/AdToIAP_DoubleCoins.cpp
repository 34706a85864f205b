#include "game/store/AdToIAP_DoubleCoins.h"

#include "engine/core/Log.h"

namespace game {

FIELDS(AdToIAP_DoubleCoins)

void AdToIAP_DoubleCoins::ShowIAPOfferBar(OfferBar*) {
  NotBuilt("AdToIAP_DoubleCoins::ShowIAPOfferBar");
}
bool AdToIAP_DoubleCoins::OnIapCallBack() {
  NotBuilt("AdToIAP_DoubleCoins::OnIapCallBack");
  return false;
}
void AdToIAP_DoubleCoins::SetVideoCount() { NotBuilt("AdToIAP_DoubleCoins::SetVideoCount"); }

}  // namespace game
