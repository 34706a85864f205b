#include "game/offers/RechargeGiftHomeUI.h"

#include <utility>

#include "game/ads_analytics/Report.h"
#include "game/core/KaltoEventManager.h"
#include "game/live_events/RechargeGiftEventKey.h"
#include "game/offers/RechargeGiftManager.h"

namespace game {

FIELDS(RechargeGiftHomeUI)

bool RechargeGiftHomeUI::IsOn() const { return RechargeGiftManager::Instance()->IsEnable(); }
std::string RechargeGiftHomeUI::Mark() const {
  return RechargeGiftManager::Instance()->IsCanReward() ? "!" : "";
}

// Who forgot the gift until its time was over is offered it now.
void RechargeGiftHomeUI::Refresh() {
  TimedOffer::Refresh();
  if (std::exchange(wasOn_, IsOn()) && !wasOn_)
    KaltoEventManager::Instance()->PostNotify(RechargeGiftEventKey::RECHARGE_DATA_CHANGE);
}

void RechargeGiftHomeUI::OnIconClick() {
  TimedOffer::OnIconClick();
  Report("spendersGiftIconPressed");
}

}  // namespace game
