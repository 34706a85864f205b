#include "game/offers/RechargeGiftHomeUI.h"

#include "game/ads_analytics/Report.h"
#include "game/offers/RechargeGiftManager.h"

namespace game {

FIELDS(RechargeGiftHomeUI)

bool RechargeGiftHomeUI::IsOn() const { return RechargeGiftManager::Instance()->IsEnable(); }
std::string RechargeGiftHomeUI::Mark() const {
  return RechargeGiftManager::Instance()->IsCanReward() ? "!" : "";
}
void RechargeGiftHomeUI::OnIconClick() {
  TimedOffer::OnIconClick();
  Report("spendersGiftIconPressed");
}

}  // namespace game
