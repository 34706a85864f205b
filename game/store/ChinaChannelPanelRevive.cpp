#include "game/store/ChinaChannelPanelRevive.h"

#include "game/core/KaltoLocalization.h"
#include "game/store/AdToIAP_Revive.h"
#include "game/store/PayGroupManager.h"

namespace game {

FIELDS(ChinaChannelPanelRevive, textShortCutButtonTitle)

void ChinaChannelPanelRevive::OnCreate() {
  const auto ways = PayGroupManager::Instance();
  const bool isOnlyWay = ways->QuickWays() == 1 && !ways->IsSupportPayType(PayType::PayTypeSMS);
  textShortCutButtonTitle->SetText(
      KaltoLocalization::GetStringWithKey(isOnlyWay ? "BUY" : "SHORTCUT_PAY"));
}

void ChinaChannelPanelRevive::revive(RevivePanelButtonType type) {
  if (type == RevivePanelButtonType::UseChance) AdToIAP_Revive::Instance()->OnUseChanceToRevie();
}

}  // namespace game
