#include "game/offers/MapDiscountHomeUI.h"

#include <fmt/format.h>

#include "game/ads_analytics/Report.h"
#include "game/core/KaltoGameUtils.h"
#include "game/offers/MapDiscountManager.h"

namespace game {

FIELDS(MapDiscountHomeUI)

bool MapDiscountHomeUI::IsOn() const {
  const auto discounts = MapDiscountManager::Instance();
  return discounts->IsDiscounting() && !discounts->IsAllRepeatUnlockDiscounts();
}
int MapDiscountHomeUI::GetRemainingTime() const {
  return MapDiscountManager::Instance()->GetRemainingTime();
}
std::string MapDiscountHomeUI::TimeText(int seconds) const {
  return KaltoGameUtils::SecondToNomalTime(seconds);
}
std::string MapDiscountHomeUI::Mark() const {
  return fmt::format("-{}%", MapDiscountManager::Instance()->MapDiscount());
}
void MapDiscountHomeUI::OnIconClick() {
  TimedOffer::OnIconClick();
  Report("mapSaleIconPressed");
}

}  // namespace game
