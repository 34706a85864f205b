#include "game/offers/GiftLibertyReward.h"

#include "engine/ui/Text.h"
#include "game/offers/GiftManager.h"
#include "game/platform/KaltoNxoUtils.h"
#include "game/screens/KaltoButton.h"

namespace game {

FIELDS(GiftLibertyReward, t, collectBtn)
HANDLERS(GiftLibertyReward, onBtnClick)

void GiftLibertyReward::UpdateView() {
  GiftPrivilege& privilege = GiftManager::Instance()->privilege;
  const int days = privilege.DaysLeft();
  t->SetText(days <= 0 ? "特权将于明日到期" : "特权剩余时间" + std::to_string(days) + "天");
  collectBtn->SetText(privilege.IsReady() ? "领取" : "已领取");
  collectBtn->SetButtonSkin(privilege.IsReady() ? ButtonSkin::yellow : ButtonSkin::grey);
}

void GiftLibertyReward::onBtnClick() {
  if (!GiftManager::Instance()->privilege.Take())
    KaltoNxoUtils::ShowAlert("礼包奖励", "不可以贪心哦，已经领取过今天的奖励啦！", "确定");
  UpdateView();
}

}  // namespace game
