#include "game/offers/RechargeGiftHomeUI.h"

#include "game/ads_analytics/Report.h"
#include "game/offers/RechargeGiftManager.h"

namespace game {

FIELDS(RechargeGiftHomeUI)

bool RechargeGiftHomeUI::IsOn() const { return RechargeGiftManager::Instance()->IsEnable(); }
bool RechargeGiftHomeUI::IsEarned() const { return RechargeGiftManager::Instance()->IsCanReward(); }
std::string RechargeGiftHomeUI::Mark() const { return IsEarned() ? "!" : ""; }
void RechargeGiftHomeUI::OnIconClick() {
  TimedOffer::OnIconClick();
  Report("spendersGiftIconPressed");
}

}  // namespace game
