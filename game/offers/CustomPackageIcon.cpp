#include "game/offers/CustomPackageIcon.h"

#include "game/ads_analytics/Report.h"
#include "game/offers/CustomPackageManager.h"

namespace game {

FIELDS(CustomPackageIcon)

bool CustomPackageIcon::IsOn() const { return CustomPackageManager::Instance()->IsEnable(); }
bool CustomPackageIcon::MayPush() const { return CustomPackageManager::Instance()->IsRunning(); }
void CustomPackageIcon::OnIconClick() {
  TimedOffer::OnIconClick();
  Report("ownPackIconPressed");
}

}  // namespace game
