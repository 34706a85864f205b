#include "game/zoo/InfoViewVIP.h"

#include "game/ads_analytics/Report.h"
#include "game/store/VipManager.h"
#include "game/store/VipUIController.h"

namespace game {

FIELDS(InfoViewVIP)
HANDLERS(InfoViewVIP, OnPress)

void InfoViewVIP::OnPress() {
  VipManager::Instance()->vipUIMgr()->ShowMainUI();
  Report("vipOpenedFromHome");
}

}  // namespace game
