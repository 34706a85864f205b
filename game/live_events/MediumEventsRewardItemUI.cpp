#include "game/live_events/MediumEventsRewardItemUI.h"

#include "game/core/economy/RewardInfo.h"
#include "game/screens/GoodsPicture.h"

namespace game {

FIELDS(MediumEventsRewardItemUI, nameTxt, iconImg)

void MediumEventsRewardItemUI::RefreshView(RewardInfo& info) {
  iconImg->ShowReward(info);
  nameTxt->SetText(info.GetRewardsDesc());
}

}  // namespace game
