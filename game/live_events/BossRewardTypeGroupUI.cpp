#include "game/live_events/BossRewardTypeGroupUI.h"

#include "engine/scene/SceneObject.h"
#include "game/core/GamePrefabsLoader.h"
#include "game/core/economy/RewardData.h"
#include "game/live_events/SpecialBossRewardItemUI.h"

namespace game {

FIELDS(BossRewardTypeGroupUI, titleTxt, contextTrans)

void BossRewardTypeGroupUI::RefreshView(const RewardGroupData& group) {
  titleTxt->SetTerm(group.titleKey);
  object()->SetName(ToString(group.rewardType) + "_" + group.eventOrGroupType);
}
void BossRewardTypeGroupUI::AddRewardItem(const std::shared_ptr<RewardData>& reward) {
  object()->SetActive(true);
  SceneObject* made =
      GamePrefabsLoader::LoadUiPrefabs("SpecialBoss/NewUI/BossRewardItemUI", contextTrans.get());
  if (made) made->Get<SpecialBossRewardItemUI>()->RefreshView(reward);
}

}  // namespace game
