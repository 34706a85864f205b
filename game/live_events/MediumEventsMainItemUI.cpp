#include "game/live_events/MediumEventsMainItemUI.h"

#include "engine/scene/World.h"
#include "game/ads_analytics/Report.h"
#include "game/ads_analytics/SwrveAccumulateeConstants.h"
#include "game/core/KaltoEventManager.h"
#include "game/live_events/MediumEventsKey.h"
#include "game/live_events/MediumEventsManager.h"
#include "game/live_events/MediumEventsRewardItemUI.h"

namespace game {

FIELDS(MediumEventsMainItemUI, buttonGo, buttonReward, buttonRewarded, titleTxt, progressTxt,
       progress, rewardItemPanel, templateRewardItemUI)
HANDLERS(MediumEventsMainItemUI, OnGoClick, OnRewardClick)

void MediumEventsMainItemUI::RefreshView(MediumEventsData& data) {
  mediumEventsData = &data;
  titleTxt->SetText(data.Title());
  progressTxt->SetText(data.ProgressDesc());
  progress->SetValue(data.finalProgress > 0 ? static_cast<float>(data.Progress()) /
                                                  static_cast<float>(data.finalProgress)
                                            : 1);
  for (const RewardInfoRef& reward : data.rewardInfos)
    World::Instantiate(templateRewardItemUI->object(), rewardItemPanel->object())
        ->Get<MediumEventsRewardItemUI>()
        ->RefreshView(*reward);
  buttonGo->SetActive(!data.IsComplete());
  buttonReward->SetActive(data.IsComplete() && !data.HasRewarded());
  buttonRewarded->SetActive(data.IsComplete() && data.HasRewarded());
}

void MediumEventsMainItemUI::OnGoClick() {
  Report("tasks", SwrveAccumulateeConstants::PK_ACCUMULATE_GO_BUTTON, "1");
  KaltoEventManager::Instance()->PostNotify(MediumEventsKey::HIDE_MAIN_UI);
}
void MediumEventsMainItemUI::OnRewardClick() {
  Report("tasks", SwrveAccumulateeConstants::PK_ACCUMULATE_GET_BUTTON,
         mediumEventsData->statisticsId);
  MediumEventsManager::Instance()->DoReward(mediumEventsData);
}

}  // namespace game
